#include "engine/stage/SceneEngine.h"

#include "engine/anim/Animations.h"
#include "engine/gfx/Material.h"
#include "engine/gfx/MeshStore.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/PlainPipeline.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/Textures.h"
#include "engine/input/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Engine.h"
#include "engine/ui/Interface.h"

void SceneEngine::AddServices(Services& services) {
    services.Add<SceneEngine>();
    services.Add<Shaders>();
    services.Add<Materials>();
    services.Add<Textures>();
    services.Add<Models>();
    services.Add<MeshStore>();
    services.Add<RenderWorld>();
    services.Add<RenderContext>();
    services.Add<Animations>();
    services.Add<Colliders>();
    services.Add<Physics>();
    services.AddMaker<RenderPipeline>([](Services&) { return std::make_unique<PlainPipeline>(); });
}

void SceneEngine::Initialize() {
    m_subscriptions.Listen(m_engine->onAnimate, [this] { m_services.Get<Animations>().Advance(); });
    m_subscriptions.Listen(m_engine->onRender, [this] { RenderScene(m_services); });
    if (!m_services.Has<Interface>()) return;
    RenderContext& context = m_services.Get<RenderContext>();
    context.drawInterface = [this] { m_services.Get<Interface>().Draw(); };
    context.drawCanvases = [this](const Mat4& view) { m_services.Get<Interface>().DrawWorld(view); };
}
