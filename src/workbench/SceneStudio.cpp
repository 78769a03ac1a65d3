/*
 * Starts an engine without a window together with the game's services, builds one scene file at a
 * time and takes pictures of it. Callers have to ask IsReady before anything else, as the
 * constructor stops early without a working engine and then leaves the services uncomposed. After
 * that Show puts up a scene, Run lets time pass on the manual clock, and Shot reads back what the
 * device has drawn.
 */
#include "workbench/SceneStudio.h"

#include "core/LocalizationManager.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/StaticGeometry.h"
#include "engine/platform/Engine.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "startup/Composition.h"
#include "startup/Display.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

SceneStudio::SceneStudio(const std::filesystem::path& game, IVec2 size, bool draws) : m_folders(game, "") {
    using Display = EngineOptions::Display;
    m_engine = std::make_unique<Engine>(
        m_services,
        EngineOptions{
            .display = draws ? Display::Offscreen : Display::None, .size = size, .clock = &m_clock});
    if (!IsReady()) return;
    m_services.AddExisting<GameFolders>(m_folders);
    ComposeGame(m_services);
    LocalizationManager& texts = m_services.Get<LocalizationManager>();
    texts.Initialize();
    texts.SetLanguage(Language::English, false);
    InitializeDisplay(m_services);
}

// Stands here and not in the header because the unique_ptr needs the complete type Engine to
// delete it.
SceneStudio::~SceneStudio() = default;

bool SceneStudio::IsReady() const { return m_engine->IsReady(); }

Object* SceneStudio::Show(const std::string& file) {
    if (m_scene) m_scene->Destroy();
    m_scene = m_services.Get<NodeFiles>().Build(m_services.Get<Scene>(), file);
    if (!m_scene) return nullptr;
    m_scene->SetActive(true);
    if (!m_scene->GetBelow<Camera>()) AddCamera(*m_scene);
    return m_scene;
}

void SceneStudio::AddCamera(Object& scene) {
    Bounds bounds;
    for (Renderer* renderer : scene.AllBelow<Renderer>()) bounds.Add(renderer->WorldBounds());
    // Without anything to draw, a cube with sides of 2 around the origin stands in, so that the
    // distance below isn't worked out from empty bounds.
    if (bounds.IsEmpty()) bounds.Add(Bounds{Vec3(-1), Vec3(1)});
    Object* light =
        m_services.Get<NodeFiles>().Build(m_services.Get<Scene>(), "prefab/greenLight.scene", &scene);
    if (light) light->SetActive(true);
    Object& eye = m_services.Get<Scene>().MakeHidden("eye", &scene);
    Camera& camera = eye.Add<Camera>();
    camera.fieldOfView = 20;
    camera.near = 1;
    const Quat turn = glm::angleAxis(glm::radians(30.0f), Vec3(1, 0, 0));
    // A sphere of radius r touches the sides of the view when its centre is r / sin(half the
    // angle) away. With 20 degrees that is r / 0.174, about 5.76 r, and the tenth added as a
    // margin makes it 6.33 r.
    const float distance = bounds.Radius() / std::sin(glm::radians(camera.fieldOfView / 2)) * 1.1f;
    eye.SetRotation(turn);
    // Steps back from the centre along the turned z axis. With 30 degrees about x, the eye stands
    // half the distance above the centre and 0.87 of it towards negative z.
    eye.SetPosition(bounds.Centre() - turn * Vec3(0, 0, 1) * distance);
    eye.SetActive(true);
}

void SceneStudio::Run(double seconds) { m_engine->Simulate(seconds); }

Picture SceneStudio::Shot() { return m_engine->GetDevice().ReadBack(); }
