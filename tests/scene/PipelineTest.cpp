/*
 * Renders frames through the pipeline and judges them by their pixels, by the names of the samples
 * drawn and by the shader values left in the RenderContext. The fixture shows one camp with time
 * stopped, so that pictures differ by what a test has changed in between; a test usually takes a
 * picture, changes settings or pauses, and compares. Changes show only after a frame, which
 * FrameShot runs before its picture. The two tests at the end do without the fixture and check the
 * order of pause callbacks and the choice of lights.
 */
#include "ProjectFolder.h"
#include "scene/pipeline/VantorRenderPipeline.h"

#include "core/RenderController.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Rectangle.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"
#include "scene/pipeline/earlier/VantorRenderPipelineDeprecated.h"
#include "workbench/SceneStudio.h"

#include <gmock/gmock.h>

namespace {
constexpr int kWidth = 270, kHeight = 480;

// The green camp, held still.
class PipelineTest : public testing::Test {
protected:
    // A skip or a failed assertion here keeps the test body from running, so the tests may use
    // camera without a check. Scale 0 stops the scene's own movement, without which pictures could
    // not be held to differences of 0.01.
    void SetUp() override {
        if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
        ASSERT_TRUE(studio.Show("env/greenCamp.scene"));
        Get<FrameTime>().SetScale(0);
        Object& eye = Get<RenderWorld>().MainCamera()->GetObject();
        camera = eye.Get<VantorRenderPipelineCamera>();
        if (!camera) camera = &eye.Add<VantorRenderPipelineCamera>();
    }

    template <class T>
    T& Get() {
        return studio.GetServices().Get<T>();
    }
    void Frame() { studio.Run(1. / 30); }
    Picture FrameShot() {
        Frame();
        return studio.Shot();
    }
    std::vector<std::string> Samples() {
        std::vector<std::string> names;
        for (const RenderContext::Sample& sample : Get<RenderContext>().Samples())
            names.push_back(sample.name);
        return names;
    }

    SceneStudio studio{ProjectFolder(), {kWidth, kHeight}};
    VantorRenderPipelineCamera* camera = nullptr;
};

// A model whose shader doesn't exist.
class Shaderless : public MeshRenderer {
public:
    void AddTo(DrawList& list) override {
        // The list may already hold the meshes of others, so only those added by this call get the
        // missing shader. They keep a pointer to m_nowhere, which must live until the list is
        // drawn.
        const size_t first = list.meshes.size();
        MeshRenderer::AddTo(list);
        for (size_t i = first; i < list.meshes.size(); ++i) list.meshes[i].material = &m_nowhere;
    }

private:
    Material m_nowhere = [] {
        Material material;
        material.shader = "nowhere";
        return material;
    }();
    HAS_FIELDS(Shaderless);
};
FIELDS(Shaderless, MeshRenderer)

// Mean difference of the rows from the top, in steps of 255.
double DifferenceOfRows(const Picture& a, const Picture& b, int from, int to) {
    // Row to is no longer counted, and the range must not be empty, as the sum is divided by its
    // size. Bytes become int before they are subtracted, so negative differences come out right.
    double sum = 0;
    for (int y = from; y < to; ++y)
        for (int x = 0; x < kWidth; ++x)
            for (int channel = 0; channel < 3; ++channel)
                sum += std::abs(a.At(x, y)[channel] - b.At(x, y)[channel]);
    return sum / (3. * kWidth * (to - from));
}
}    // namespace

TEST_F(PipelineTest, FreezesABlurredPictureWithoutAFlashOfTheInterface) {
    Frame();
    Object& panel = Get<Scene>().MakeHidden("panel");
    panel.Add<Rectangle>();
    panel.Add<Canvas>();
    Object& plate = Get<Scene>().Make("plate", &panel);
    plate.Add<Rectangle>().SetSize({540, 960});
    plate.Add<Shape>().SetStyle("panelBody");
    panel.SetActive(true);
    const Picture live = FrameShot();
    const auto step = [](const Picture& shot) {    // across the left edge of the plate
        // The plate is 540 of 1080 units wide, so half of the 270 pixels; its left edge lies near
        // 270 / 4 = 67, and the samples at 65 and 69 stand on either side.
        return std::abs(shot.At(kWidth / 4 - 2, 190)[0] - shot.At(kWidth / 4 + 2, 190)[0]);
    };
    ASSERT_GT(step(live), 40);

    RenderController& rendering = Get<RenderController>();
    int calls = 0;
    // The callback comes with the next frame, once the picture with the panel is taken, and may
    // then hide the panel. Hiding it earlier would lose the plate, hiding it later would show it
    // sharp over the blur.
    rendering.PauseRendering(true, true, [&] {
        ++calls;
        panel.SetActive(false);
    });
    const Picture first = FrameShot();
    EXPECT_EQ(calls, 1);
    EXPECT_LT(step(first), 20) << "the plate is seen only through the blur";
    EXPECT_GT(first.At(kWidth / 2, kHeight / 2)[0], 200) << "but it is seen";

    const Picture second = FrameShot();
    EXPECT_LT(PictureDifference(second, first), 0.01);
    EXPECT_THAT(Samples(), testing::ElementsAre("Cached framebuffer"));
    EXPECT_EQ(Get<RenderContext>().GetDevice().LastFrame().drawCalls, 1);

    // The first colour multiplies, the second is added: red is halved, blue is halved and raised
    // by 0.2 * 255 = 51, so 100 becomes 101.
    rendering.SetCachedFramebufferColor({0.5f, 0.5f, 0.5f, 1}, {0, 0, 0.2f, 1});
    const Picture toned = FrameShot();
    const uint8_t *before = second.At(20, 20), *after = toned.At(20, 20);
    EXPECT_NEAR(after[0], before[0] / 2, 2);
    EXPECT_NEAR(after[2], before[2] / 2 + 51, 2);

    rendering.ResumeRendering();
    panel.SetActive(true);
    EXPECT_LT(PictureDifference(FrameShot(), live), 0.01);

    // What lies above popups may be gone a moment later.
    panel.Get<Canvas>()->sortingOrder = 600;
    // The panel at order 600 lies above this limit and must stay out of the frozen picture, which
    // is then the same whether it was open or not.
    Get<Interface>().frozenBelow = 300;
    const auto frozen = [&](bool isPanelOpen) {
        rendering.ResumeRendering();
        panel.SetActive(isPanelOpen);
        Frame();
        rendering.PauseRendering(true, true, [&] { panel.SetActive(false); });
        return FrameShot();
    };
    EXPECT_LT(PictureDifference(frozen(true), frozen(false)), 0.01);
}

TEST_F(PipelineTest, BlursAsFarSidewaysAsUpAndDown) {
    constexpr int kHalf = 32;    // pixels of a light square before the dark
    Object& dark = Get<Scene>().MakeHidden("dark");
    dark.Add<Rectangle>();
    dark.Add<Canvas>();
    const auto add = [&](Vec2 size, Color color) {
        Object& plate = Get<Scene>().Make("plate", &dark);
        plate.Add<Rectangle>().SetSize(size);
        Shape& shape = plate.Add<Shape>();
        shape.SetStyle("panelBody");
        shape.color = color;
    };
    add({2000, 3000}, {0, 0, 0, 1});
    // In units of the interface, 1080 to the width: 64 pixels are 64 * 1080 / 270 = 256 units.
    // Added after the dark plate, so that it lies on top.
    add(Vec2(2 * kHalf * 1080 / kWidth), {1, 1, 1, 1});
    dark.SetActive(true);
    Get<RenderController>().PauseRendering(true, true, [&] { dark.SetActive(false); });
    const Picture shot = FrameShot();
    // The edge is 32 pixels from the middle; 20 lies inside it, 40 and 56 outside, where light can
    // come only from the blur.
    for (const int away : {kHalf - 12, kHalf + 8, kHalf + 24}) {
        const auto at = [&](int x, int y) { return shot.At(kWidth / 2 + x, kHeight / 2 + y)[0]; };
        const int sideways = (at(away, 0) + at(-away, 0)) / 2, upright = (at(0, away) + at(0, -away)) / 2;
        EXPECT_GT(sideways, 5) << away;
        EXPECT_NEAR(sideways, upright, 12) << away;
    }
}

TEST_F(PipelineTest, CropsThePictureWithoutMovingAnythingInIt) {
    const Picture whole = FrameShot();
    const Camera& eye = camera->GetCamera();
    const Vec3 tent(12, 0, 20), seen = eye.ToScreen(tent);
    for (const float scale : {1.0f, 0.9f}) {    // straight to the screen, and through a texture
        camera->Settings().renderScale = scale;
        camera->SetScissorRect({0, 0.5f}, {1, 1});
        const Picture cropped = FrameShot();
        // Only the upper half, rows 0 to 239, is still drawn. At scale 0.9 the detour through a
        // texture softens it, hence 8 instead of 1.
        EXPECT_LT(DifferenceOfRows(whole, cropped, 0, kHeight / 2), scale == 1 ? 1 : 8) << scale;
        EXPECT_EQ(cropped.At(kWidth / 2, kHeight - 20)[1], 0) << "below lies the panel";
    }
    EXPECT_NEAR(glm::distance(eye.ToScreen(tent), seen), 0, 0.1);

    // Whoever crops the camera itself is no worse off.
    camera->SetScissorRect({0, 0}, {1, 1});
    camera->GetCamera().CropTo({0, 0.25f, 1, 0.75f});
    camera->SetFieldOfView(36);
    EXPECT_EQ(FrameShot().At(kWidth / 2, kHeight - 20)[1], 0);

    // Whoever hears of a new zoom finds the rays of that view.
    Subscriptions listening;
    std::vector<float> heard;
    listening.Listen(camera->onCameraFovChanged, [&](float fov) {
        heard.push_back(fov);
        // Runs inside the event, so the camera must have its new projection before it tells
        // anyone. From 36 to 18 degrees, distances from the middle about double, tan 18 / tan 9 =
        // 2.05, and 1.5 leaves room.
        EXPECT_GT(std::abs(eye.ToScreen(tent).x - kWidth / 2.f), std::abs(seen.x - kWidth / 2.f) * 1.5f);
    });
    camera->SetFieldOfView(18);
    EXPECT_THAT(heard, testing::ElementsAre(18));
    // Before the angle goes back, or this listener would hear 36 and find the tent too near the
    // middle.
    listening.Clear();

    camera->SetFieldOfView(36);
    camera->Settings().renderScale = 1;
    camera->SetScissorRect({0, 0}, {1, 1});
    EXPECT_LT(PictureDifference(FrameShot(), whole), 0.01);
}

TEST_F(PipelineTest, ShowsTheSameCampOnEveryWayToTheScreen) {
    const Picture usual = FrameShot();
    struct Case {
        const char* name;
        std::function<void(CameraSettings&)> change;
        double least, most;    // difference
    };
    const Case cases[] = {
        {"smooth edges", [](auto& s) { s.MSAA = CameraSettings::MSAAMode::_4x; }, 0.05, 6},
        {"scaled", [](auto& s) { s.renderScale = 0.5f; }, 0.5, 10},
        {"blurred", [](auto& s) { s.blur = true; }, 10, 40},
        {"fog at corners", [](auto& s) { s.fogMode = CameraSettings::FogMode::Vertex; }, 0, 1},
        {"no fog", [](auto& s) { s.fogMode = CameraSettings::FogMode::Off; }, 0.1, 20},
        {"hard shadows", [](auto& s) { s.shadowFiltering = false; }, 0.01, 5},
        {"brighter", [](auto& s) { s.postExposure = 0.5f; }, 10, 60},
        {"effects that change nothing", [](auto& s) { s.overridePostFX = true; }, 0, 1},
        {"as before", [](auto&) {}, 0, 0.01},
    };
    for (const Case& one : cases) {
        // Each case begins from defaults; the last one changes nothing and shows that no earlier
        // case has left a trace.
        camera->Settings() = {};
        one.change(camera->Settings());
        const double difference = PictureDifference(FrameShot(), usual);
        EXPECT_GE(difference, one.least) << one.name;
        EXPECT_LE(difference, one.most) << one.name;
    }
}

TEST_F(PipelineTest, TheOlderOneShowsTheSameCampAndWhatHasNoShader) {
    Object& broken = Get<Scene>().Make("broken");
    broken.SetPosition(camera->GetObject().Position() + camera->GetObject().Forward() * 30.0f);
    broken.Add<Shaderless>().SetModel("ads/field.glb#hopper");
    const auto pink = [](const Picture& shot) {
        const uint8_t* pixel = shot.At(kWidth / 2, kHeight / 2 - 10);
        return pixel[0] > 250 && pixel[1] < 5 && pixel[2] > 250;
    };
    const Picture usual = FrameShot();
    EXPECT_FALSE(pink(usual));

    auto& pipeline = dynamic_cast<VantorRenderPipeline&>(Get<RenderPipeline>());
    // The replacement takes over from the next frame and, unlike the usual pipeline, draws a mesh
    // without a shader in pink. nullptr below brings the usual one back.
    pipeline.StandAside(std::make_unique<VantorRenderPipelineDeprecated>());
    EXPECT_TRUE(pink(FrameShot()));
    broken.SetActive(false);
    const Picture older = FrameShot();
    EXPECT_GT(PictureDifference(older, usual), 0.05) << "its ambient light is rounder";

    bool isTold = false;
    Get<RenderController>().PauseRendering(true, true, [&] { isTold = true; });
    // The older pipeline answers within the call, without waiting for a frame.
    EXPECT_TRUE(isTold);
    for (int frame = 0; frame < 2; ++frame) EXPECT_LT(PictureDifference(FrameShot(), older), 0.01);
    EXPECT_THAT(Samples(), testing::ElementsAre("Cached framebuffer"));
    Get<RenderController>().ResumeRendering();

    pipeline.StandAside(nullptr);
    broken.SetActive(true);
    EXPECT_LT(PictureDifference(FrameShot(), usual), 0.01);
}

TEST_F(PipelineTest, LetsLightBloomOnlyWhereItWouldBeSeen) {
    using testing::Contains;
    Frame();
    EXPECT_THAT(Samples(), testing::Not(Contains("Render Lut"))) << "players don't pay for advertisements";

    CameraSettings& settings = camera->Settings();
    settings.overridePostFX = true;
    const Picture plain = FrameShot();
    // Every case starts from these values, with which bloom is drawn, and some turn one of them
    // against it. A scale of 0.05 leaves 13 pixels of the width, too few, unless ignoreRenderScale
    // has bloom measured by the screen.
    const BloomSettings visible{
        .maxIterations = 4, .downscaleLimit = 4, .intensity = 0.5f, .threshold = 0.5f, .thresholdKnee = 0.5f};
    struct Case {
        const char* name;
        std::function<void(CameraSettings&)> change;
        bool blooms;
    };
    const Case cases[] = {
        {"visible", [](auto&) {}, true},
        {"never halved", [](auto& s) { s.postFXSettings.m_bloom.maxIterations = 0; }, false},
        {"too weak", [](auto& s) { s.postFXSettings.m_bloom.intensity = 0.001f; }, false},
        {"too small", [](auto& s) { s.postFXSettings.m_bloom.downscaleLimit = kWidth / 4 + 1; }, false},
        {"small for a while", [](auto& s) { s.renderScale = 0.05f; }, false},
        {"but not on the screen",
         [](auto& s) {
             s.renderScale = 0.05f;
             s.postFXSettings.m_bloom.ignoreRenderScale = true;
         },
         true},
    };
    for (const Case& one : cases) {
        settings.renderScale = 1;
        settings.postFXSettings.m_bloom = visible;
        one.change(settings);
        const Picture shot = FrameShot();
        EXPECT_EQ(testing::Value(Samples(), Contains("Bloom")), one.blooms) << one.name;
        // A picture at a twentieth of the size is too coarse to compare with plain; there the
        // sample alone decides.
        if (settings.renderScale != 1) continue;
        const int brighter = shot.At(kWidth / 2, kHeight / 2)[0] - plain.At(kWidth / 2, kHeight / 2)[0];
        EXPECT_EQ(brighter > 2, one.blooms) << one.name;
    }
}

TEST_F(PipelineTest, MapsTonesInFourWays) {
    CameraSettings& settings = camera->Settings();
    settings.overridePostFX = true;
    ColorGradeSettings& grade = settings.postFXSettings.m_colorGradeSettings;
    grade.colorAdjustments.postExposure = 1;    // beyond white
    std::vector<Picture> shots;
    for (const EnumEntry& mode : EnumEntries<ColorGradeSettings::Mode>()) {
        grade.toneMapping = static_cast<ColorGradeSettings::Mode>(mode.value);
        shots.push_back(FrameShot());
        // Each mode is compared with all before it, so four modes make six pairs.
        for (size_t other = 0; other + 1 < shots.size(); ++other)
            EXPECT_GT(PictureDifference(shots.back(), shots[other]), 2) << mode.name << " and " << other;
    }
}

TEST_F(PipelineTest, DrawsPicturesForOthersOnceAndUnderTheirName) {
    // The camera keeps only its address, so it must live as long as frames are drawn into it.
    const RenderTexture texture(Get<RenderContext>().GetDevice(), {.width = 32, .height = 32}, true);
    Object& eye = Get<Scene>().MakeHidden("second");
    Camera& second = eye.Add<Camera>();
    second.order = -1;
    second.clear = Camera::Clear::Color;
    second.background = {1, 0, 0, 1};
    second.targetTexture = &texture;
    CameraSettings& settings = eye.Add<VantorRenderPipelineCamera>().Settings();
    // Switches the object off once it has drawn, while the texture stays to be found under its
    // name.
    settings.hideAfterRender = true;
    settings.m_globalTextureId = "_Second";
    eye.SetActive(true);
    eye.SetPosition({0, 0, -9000});    // sees nothing but its background
    Frame();
    EXPECT_FALSE(eye.IsActive());
    ASSERT_TRUE(Get<RenderContext>().Values().Find("_Second"));
    EXPECT_EQ(Get<RenderContext>().Values().Find("_Second")->texture, texture.Texture());
    EXPECT_EQ(Get<RenderContext>().GetDevice().ReadBack(texture.Target()).At(16, 16)[0], 255);
}

// Popups open and close in any frame, also in one without a scene behind them.
TEST(Pipeline, AnswersEachPauseOnceOrNotAtAll) {
    SceneStudio studio(ProjectFolder(), {kWidth, kHeight}, false);
    RenderController& rendering = studio.GetServices().Get<RenderController>();
    std::string calls;
    const auto tell = [&](const char* name) { return [&calls, name] { calls += name; }; };
    const auto frame = [&] { studio.Run(1. / 30); };

    rendering.PauseRendering(true, true, tell("a"));
    frame();
    EXPECT_EQ(calls, "a") << "no camera: nothing can be frozen, but the popup opens";

    studio.Show("prefab/miner.scene");
    rendering.PauseRendering(true, true, tell("b"));
    rendering.PauseRendering(false, false, tell("c"));
    // With false and false the answer comes within the call, while b waits for a frame; so c
    // overtakes it. The second frame below shows that b is not answered again.
    EXPECT_EQ(calls, "ac");
    frame();
    frame();
    EXPECT_EQ(calls, "acb");

    rendering.ResumeRendering();    // one popup closes, the next opens
    rendering.PauseRendering(true, true, tell("d"));
    frame();
    EXPECT_EQ(calls, "acbd");
    EXPECT_EQ(studio.GetServices().Get<RenderContext>().Samples().size(), 1u) << "the old picture stays";

    rendering.ResumeRendering();
    frame();
    rendering.PauseRendering(true, true, tell("e"));
    // Resumed before any frame has come, so e is dropped and stays unanswered later too.
    rendering.ResumeRendering();
    studio.GetServices().Get<RenderWorld>().MainCamera()->GetObject().SetActive(false);
    frame();
    EXPECT_EQ(calls, "acbd") << "nobody waits any more";
}

TEST(Pipeline, ChoosesTheLightsThatCount) {
    SceneStudio studio(ProjectFolder(), {kWidth, kHeight}, false);
    Scene& scene = studio.GetServices().Get<Scene>();
    const ShaderValues& values = studio.GetServices().Get<RenderContext>().Values();
    scene.Make("eye").Add<Camera>();
    // red doubles as a name: it is the number by which a lamp is recognised in the shader values.
    // Lamps are activated only when set up, and the order of activation is the order in which they
    // are chosen.
    const auto add = [&](Light::Kind kind, bool castsShadows, float red) -> Object& {
        Object& lamp = scene.MakeHidden("lamp");
        Light& light = lamp.Add<Light>();
        light.kind = kind;
        light.castsShadows = castsShadows;
        light.color = {red, 0, 0};
        lamp.SetActive(true);
        return lamp;
    };
    const auto number = [&](const char* name, int index = 0) { return values.Find(name)->numbers[index]; };
    using Kind = Light::Kind;
    add(Kind::Directional, false, 1);
    add(Kind::Point, false, 2);
    add(Kind::Spot, false, 3);
    studio.Run(0.04);
    // No lamp casts shadows yet, so there is no main light and the shadow map shrinks to 1.
    EXPECT_EQ(number("_MainLightColor"), 0);
    EXPECT_EQ(number("_ShadowMapSize"), 1);

    add(Kind::Point, false, 4);
    Object& sun = add(Kind::Spot, true, 5);
    for (int i = 0; i < 4; ++i) add(Kind::Point, false, 4);
    studio.Run(0.04);
    EXPECT_EQ(number("_MainLightColor"), 5);
    EXPECT_EQ(number("_ShadowMapSize"), 2048);
    EXPECT_EQ(number("_DirectionalLightColor"), 1);
    const float colors[] = {2, 3, 4, 4};
    // Four numbers to a colour, so i * 4 is its red part. The shadow-casting lamp is the main
    // light and takes no place here; behind 2 and 3 the first two lamps of 4 fill the rest.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(number("_OtherLightColors", i * 4), colors[i]) << i;

    sun.SetActive(false);
    sun.SetActive(true);    // now it comes last
    studio.Run(0.04);
    EXPECT_EQ(number("_MainLightColor"), 0) << "behind the fourth lamp no light counts";
}
