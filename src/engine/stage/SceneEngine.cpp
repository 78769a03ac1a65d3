/*
 * Ties scenes to the engine's frame events: onAnimate moves the animations on, onRender begins a
 * frame and renders the cameras of the world.
 */
#include "engine/stage/SceneEngine.h"

#include "engine/anim/Animations.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderPipeline.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/platform/Engine.h"
#include "engine/ui/Interface.h"

void SceneEngine::Initialize() {
    m_subscriptions.Listen(m_engine->onAnimate, [this] { m_services.Get<Animations>().Advance(); });
    RenderContext& context = m_services.Get<RenderContext>();
    m_subscriptions.Listen(m_engine->onRender, [this, &context] {
        context.BeginFrame();
        m_services.Get<RenderPipeline>().Render(context, m_services.Get<RenderWorld>().Cameras());
    });
    // Unlike the listeners above, these two aren't held by m_subscriptions; they capture this,
    // which must live as long as the context may call them.
    context.drawFrozenInterface = [this] { m_services.Get<Interface>().DrawFrozen(); };
    context.drawCanvases = [this](const Mat4& view) { m_services.Get<Interface>().DrawWorld(view); };
}
