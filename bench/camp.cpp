// The reference camp in our engine: 20,000 still triangles, 40 orcs with bones, a shadow map, an interface.
// Prints one line of figures that can be laid beside those of other engines.
//   CAMP_STARTED  unix time in ms at which the program was started
//   CAMP_FRAMES   measured frames (300)    CAMP_WARMUP  frames before them (60)
//   CAMP_SHOT     a picture to write after measuring
//   CAMP_PARTS    all | scene (no interface) | interface (no 3D) | logic (everything moves, nothing is drawn)
#include "ReferenceInterface.h"
#include "ReferenceShapes.h"

#include "engine/anim/Animations.h"
#include "engine/anim/Animator.h"
#include "engine/base/AssetFolder.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderPipeline.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Folders.h"
#include "engine/scene/Scene.h"
#include "engine/stage/SceneEngine.h"
#include "engine/ui/Interface.h"
#include "scene/pipeline/Lighting.h"

#include <fmt/core.h>
#include <glm/gtc/quaternion.hpp>

#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <fstream>

namespace {
// A variable that is set but empty counts as set; the default serves only one that is missing.
std::string Setting(const char* name, const char* otherwise) {
    const char* value = std::getenv(name);
    return value ? value : otherwise;
}

// User and system time of all threads together, so it can grow faster than the clock on the wall.
// Only differences of it are used.
double CpuMs() {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    const auto ms = [](const timeval& time) { return time.tv_sec * 1e3 + time.tv_usec / 1e3; };
    return ms(used.ru_utime) + ms(used.ru_stime);
}

// Goes through the file word by word, so the key needs its colon, as in "VmRSS:". The number after
// it is in KiB: 204800 gives 200. Without the file or the key the result is -1.
long StatusMb(const std::string& key) {
    std::ifstream file("/proc/self/status");
    for (std::string word; file >> word;)
        if (word == key) {
            long kib = 0;
            file >> kib;
            return kib / 1024;
        }
    return -1;
}

// The steady clock serves for frame times, the system clock for the comparison with CAMP_STARTED,
// which is unix time.
template <class Clock>
double NowMs() {
    return std::chrono::duration<double, std::milli>(Clock::now().time_since_epoch()).count();
}

// From the right-handed numbers of the recipe.
void PlaceLookingAt(Object& object, const Vec3& from, const Vec3& to) {
    // Both points are mirrored before the direction is taken. They must differ, and not lie
    // straight above each other, or there is no rotation to compute.
    const Vec3 at(from.x, from.y, -from.z);
    object.SetPosition(at);
    object.SetRotation(glm::quatLookAtLH(glm::normalize(Vec3(to.x, to.y, -to.z) - at), Vec3(0, 1, 0)));
}

// One camera under the game's lights, and nothing else that a pipeline may do.
class PlainPipeline : public RenderPipeline {
public:
    void Render(RenderContext& context, std::span<Camera* const> cameras) override {
        if (cameras.empty()) return;
        // Only the last camera is drawn; without a result from the culling the frame is left as it
        // is.
        std::optional<Seen> seen = context.Cull(*cameras.back());
        if (!seen) return;
        // The shadow pass comes before the camera's target is set, since the passes below have to
        // draw to the screen and read the finished shadows. Transparent things come last, over
        // what is already there.
        m_lighting.SetupLightsAndRenderShadow(context, *seen, {.atlasSize = 1024});
        CommandList start("Camera");
        start.SetTarget(Surface::CameraTarget());
        context.Execute(start);
        context.ApplyCamera(seen->view);
        context.Clear(std::nullopt, true);
        context.DrawSky();
        context.DrawOpaque(*seen);
        context.DrawTransparent(*seen);
    }

private:
    Lighting m_lighting;
};

// Fills the scene with land, 40 orcs, lights and a camera. The models are put in under their names
// before an object refers to "land" or "orc". With an interface the camera is cropped to 960 - 36
// - 500 = 424 of 960 pixels of height.
class Camp {
public:
    Camp(Services& services, bool hasInterface) : m_services(services), m_scene(services.Get<Scene>()) {
        Models& models = services.Get<Models>();
        models.Put(reference::Land().Build());
        models.Put(reference::MakeOrc());
        Object& land = m_scene.MakeHidden("land");
        MeshRenderer& shown = land.Add<MeshRenderer>();
        shown.model = "land";
        shown.isStatic = true;
        land.SetActive(true);
        for (int i = 0; i < 40; ++i) AddOrc(i);
        AddLights();

        Object& eye = m_scene.Make("eye");
        PlaceLookingAt(eye, {0, 130, 202}, {0, 0, 30});
        Camera& camera = eye.Add<Camera>();
        camera.fieldOfView = 36;
        camera.near = 10;
        camera.far = 500;
        // The map is drawn where the interface leaves it free, as on the game's own screens.
        if (hasInterface) camera.CropTo({0, 500 / 960.f, 1, (960 - 36 - 500) / 960.f});
    }

    // For the run that draws nothing: it asks each figure for its pose by hand, so that this work
    // is still part of the measured frame.
    void PoseAll() {    // without anybody looking
        for (Figure* figure : m_orcs) {
            figure->PoseIfOld();
            figure->PlaceOf(0);
        }
    }

private:
    void AddOrc(int i) {
        // Rows of five, each odd row shifted by 3: orc 7 stands at x = -24 + 24 + 3 = 3 and z = 44
        // - 14 = 30. Place and turn are right-handed here, hence the minus signs on z and on the
        // angle below.
        const reference::Place at =
            reference::PlaceAt(static_cast<float>(-24 + 12 * (i % 5) + 3 * ((i / 5) % 2)),
                               static_cast<float>(44 - 14 * (i / 5)), static_cast<float>(i) * 0.9f, 7);
        Object& orc = m_scene.MakeHidden("orc" + std::to_string(i));
        orc.SetPosition({at.at.x, at.at.y, -at.at.z});
        orc.SetRotation(glm::angleAxis(static_cast<float>(i) * -0.9f, Vec3(0, 1, 0)));
        orc.SetLocalScale(Vec3(at.scale));
        orc.Add<Figure>().model = "orc";
        Animator& animator = orc.Add<Animator>();
        orc.SetActive(true);
        // Each orc starts 0.137 s further into its clip than the one before, so neighbours do not
        // move in step.
        animator.Play(i % 2 ? "mine" : "walk", static_cast<float>(i) * 0.137f);
        m_orcs.push_back(orc.Get<Figure>());
    }

    void AddLights() {
        Object& lamp = m_scene.Make("spot");
        PlaceLookingAt(lamp, {70, 130, 40}, {0, 0, -10});
        Light& spot = lamp.Add<Light>();
        spot.kind = Light::Kind::Spot;
        spot.color = Vec3(1.0f, 0.86f, 0.66f) * 2.2f;
        spot.range = 420;
        spot.outerAngle = 84;
        spot.innerAngle = 70;
        spot.castsShadows = true;
        spot.shadowNear = 40 / 42.f;
        Object& sky = m_scene.Make("sun");
        PlaceLookingAt(sky, {-60, 80, 90}, {0, 0, 0});
        Light& sun = sky.Add<Light>();
        sun.kind = Light::Kind::Directional;
        sun.color = Vec3(0.62f, 0.72f, 1.0f) * 0.3f;

        Environment& around = m_services.Get<RenderContext>().environment;
        // One color for sky, horizon and ground, so the ambient light does not depend on where a
        // surface faces.
        around.ambientSky = around.ambientHorizon = around.ambientGround = Vec3(0.25f, 0.27f, 0.34f);
        around.hasFog = true;
        around.fogColor = {0.34f, 0.45f, 0.57f};
        around.fogStart = 240;
        around.fogEnd = 600;
    }

    Services& m_services;
    Scene& m_scene;
    std::vector<Figure*> m_orcs;
};
}    // namespace

int main() {
    const std::string parts = Setting("CAMP_PARTS", "all");
    const int frames = std::stoi(Setting("CAMP_FRAMES", "300")),
              warmup = std::stoi(Setting("CAMP_WARMUP", "60"));
    // An unknown value acts like "all". A logic run still has scene and interface, only no window.
    const bool draws = parts != "logic", hasScene = parts != "interface", hasInterface = parts != "scene";

    // Declared before the services that are given a reference to it, so it is destroyed after
    // them.
    AssetFolder assets(Folders::FindGame("copperfang") / "assets");
    Services services;
    Engine engine(services, {.display = draws ? EngineOptions::Display::Window : EngineOptions::Display::None,
                             .size = IVec2(540, 960)});
    if (!engine.IsReady()) return 1;
    services.AddExisting<AssetFolder>(assets);
    services.AddMaker<RenderPipeline>([](Services&) { return std::make_unique<PlainPipeline>(); });
    std::unique_ptr<Camp> camp;
    if (hasScene) camp = std::make_unique<Camp>(services, hasInterface && draws);
    if (draws) services.Get<SceneEngine>().Initialize();
    std::unique_ptr<ReferenceInterface> sheet;
    if (hasInterface) {
        services.Get<Interface>().Initialize();
        sheet = std::make_unique<ReferenceInterface>(services);
    }
    // Declared after camp, whose pointer the listener captures by reference, so it goes first at
    // the end. Only a logic run listens, and that has a scene, so camp is set.
    Subscriptions posing;
    if (!draws)
        posing.Listen(engine.onAnimate, [&] {
            services.Get<Animations>().Advance();
            camp->PoseAll();
        });

    std::vector<double> times;
    double last = 0, cpu = 0, first = 0;
    // One pass more than warmup + frames, because a time is the distance between the starts of two
    // passes. With 60 and 300 the passes are 0 to 360, and 61 to 360 give the 300 times.
    for (int frame = 0; frame <= warmup + frames; ++frame) {
        const double now = NowMs<std::chrono::steady_clock>();
        if (frame > warmup) times.push_back(now - last);
        if (frame == warmup) cpu = CpuMs();
        last = now;
        if (sheet) sheet->Renew(frame);
        engine.Frame();
        // Without CAMP_STARTED nothing is subtracted, and the figure is the unix time itself.
        if (frame == 0) first = NowMs<std::chrono::system_clock>() - std::stod(Setting("CAMP_STARTED", "0"));
    }
    cpu = (CpuMs() - cpu) / frames;
    // The percentiles are read by position, 150 and 285 of 300, so the times must be sorted and
    // there must be at least one frame.
    std::sort(times.begin(), times.end());
    const FrameStats stats = engine.GetDevice().LastFrame();
    fmt::print(
        "FIGURES frame_median_ms={:.2f} frame_p95_ms={:.2f} cpu_ms={:.2f} first_frame_ms={:.0f} rss_mb={} "
        "peak_mb={} draw_calls={}\n",
        times[frames / 2], times[frames * 95 / 100], cpu, first, StatusMb("VmRSS:"), StatusMb("VmHWM:"),
        stats.drawCalls);
    // Reading the picture back comes after the figures are taken, so it does not count in them.
    if (const std::string shot = Setting("CAMP_SHOT", ""); !shot.empty())
        WritePicture(engine.GetDevice().ReadBack(), shot);
}
