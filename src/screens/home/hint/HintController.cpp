/*
 * Shows a hint at a point that is worked out once, when it is asked for, and closes it after two
 * seconds. The request number ties both the arriving view and the timer to the latest Show.
 */
#include "screens/home/hint/HintController.h"

#include "core/CoroutineController.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/input/Collider.h"
#include "engine/ui/Rectangle.h"

void HintController::Show(const Object& thing, std::string textKey, std::vector<TextArgument> arguments,
                          std::string picture) {
    const std::optional<Vec2> foot = UpperEdgeOf(thing);
    // Leaves before the request is counted, so a hint that is already up stays.
    if (!foot) return;
    const int request = ++m_request;
    m_view = nullptr;
    // Captures the point and not the thing, which may be gone when the view arrives.
    m_viewProvider->GetView<HintView>([=, this](ViewPtr<HintView> view) {
        if (request != m_request) return;
        m_view = std::move(view);
        m_view->SetData(*foot, textKey, arguments, picture);
        m_view->SetViewActive(true);
        constexpr float kSeconds = 2;
        m_coroutineController->DelayActionRealTime(
            [this, request] {
                // Without this, a second hint shown one second after the first would be closed by
                // the first one's timer after a single second.
                if (request != m_request) return;
                if (HintView* hint = m_view.Keep()) hint->DeactivateAndRelease();
            },
            kSeconds);
    });
}

std::optional<Vec2> HintController::UpperEdgeOf(const Object& thing) const {
    if (const Rectangle* place = thing.Get<Rectangle>()) {
        const auto corners = place->WorldCorners();
        return (corners[1] + corners[2]) * 0.5f;
    }
    const Collider* collider = thing.GetBelow<Collider>(true);
    const Camera* camera = m_world->MainCamera();
    // Without a Rectangle, both a collider and a camera are needed to find a point.
    if (!collider || !camera) return {};
    const Bounds bounds = collider->WorldBounds();
    // The top is found in the world before it is projected: a centre at height 2 with a half size
    // of 1.5 gives 3.5.
    return Vec2(camera->ToScreen(bounds.Centre() + Vec3(0, bounds.HalfSize().y, 0)));
}
