/*
 * Connects picture, interface and sound at start-up. The words for scene and view files are added
 * first, then the interface, the scene engine and the listener for sound are started. From then on
 * the listener follows the main camera at the end of each frame.
 */
#include "startup/Display.h"

#include "engine/audio/Mixer.h"
#include "engine/base/Services.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/platform/Engine.h"
#include "engine/scene/NodeBuild.h"
#include "engine/scene/NodeFile.h"
#include "engine/stage/SceneEngine.h"
#include "engine/stage/SceneFiles.h"
#include "engine/ui/Interface.h"
#include "engine/ui/ViewLanguage.h"

namespace {
// The camp is heard from the point of the ground in view: at the camera itself it would be all but silent.
class Ears {
public:
    void Initialize() {
        m_subscriptions.Listen(m_engine->onFrameEnd, [this] { Update(); });
        m_subscriptions.Listen(m_engine->onPaused, [this](bool isPaused) { m_mixer->SetPaused(isPaused); });
    }

private:
    void Update() {
        if (const Camera* camera = m_world->MainCamera()) {
            const Object& eye = camera->GetObject();
            const Ray sight{eye.Position(), eye.Forward()};
            // A camera 10 above the ground whose sight falls by 0.5 per unit meets it after 10 /
            // 0.5 = 20. A look that rises, is level or falls by 0.01 or less gives 0, and the
            // listener stands at the camera itself.
            const float distance = sight.along.y < -0.01f ? -sight.from.y / sight.along.y : 0;
            m_mixer->SetListener(sight.At(distance), sight.along, eye.Up());
        }
        // Runs without a camera too; the listener then stays where it was.
        m_mixer->Update();
    }

    Injected<Engine> m_engine;
    Injected<Mixer> m_mixer;
    Injected<RenderWorld> m_world;
    Subscriptions m_subscriptions;
};
}    // namespace

void InitializeDisplay(Services& services) {
    // "drawing" beside "camera": how the pipeline draws it.
    AddSceneLanguage(services.Get<NodeFiles>())
        .Add("drawing", [](NodeBuild& build, Object& object, const NodeValue& value) {
            build.AddComponent(object, "VantorRenderPipelineCamera", value);
        });
    AddViewLanguage(services);
    services.Get<Interface>().Initialize();
    services.Get<SceneEngine>().Initialize();
    services.Get<Ears>().Initialize();
}
