/*
 * Shows a bubble over a thing, plays it in, and plays it out again after two seconds. The
 * controller numbers its requests, since views and timers answer later: whatever belongs to an
 * older number does nothing. The view works out its place anew in each LateUpdate, so the bubble
 * follows a thing or a camera that moves.
 */
#include "screens/home/hint/Hint.h"

#include "core/CoroutineController.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/input/Collider.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Rectangle.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(HintView, View, required(m_anchor), required(m_plate), required(m_motion), required(m_icon),
       required(m_message))

void HintView::SetData(const Object& thing, const std::string& textKey, std::vector<TextArgument> arguments,
                       const std::string& picture) {
    m_thing = &thing;
    m_icon->SetPicture(picture);
    m_message->SetKey(textKey, std::move(arguments));
}

// Once the view is laid out. The plate keeps within the screen, as wide as its text has become.
void HintView::LateUpdate() {
    FollowThing();
    const auto screen = GetObject().Get<Rectangle>()->WorldCorners();
    // The foot as a share of the view: at (250, 1500) in a view from (0, 0) to (1000, 2000) it is
    // (0.25, 0.75). The lower limit of 1 prevents a division by zero.
    const Vec2 share = (m_foot - screen[0]) / glm::max(screen[2] - screen[0], Vec2(1));
    m_anchor->SetAnchors(share, share);
    constexpr float kMargin = 24;
    const float width = GetObject().Get<Rectangle>()->Size().x, half = m_plate->Size().x / 2 + kMargin;
    const float foot = m_anchor->AnchorFrom().x * width;
    // In a width of 1000 a plate of 400 has a half of 224 with its margin, so over a foot at 100
    // its middle moves to 224. A plate too wide for the view is centred, as clamp needs a lower
    // bound that isn't above the upper one.
    const float middle = half * 2 > width ? width / 2 : glm::clamp(foot, half, width - half);
    m_plate->SetPlace({middle - foot, m_plate->Place().y});
}

void HintView::FollowThing() {
    // Once the thing is gone, m_foot keeps its last value and the bubble stays where it was.
    if (!m_thing) return;
    const Collider* collider = m_thing->GetBelow<Collider>(true);
    const Camera* camera = m_world->MainCamera();
    // A Rectangle takes precedence over a collider; the point is the middle of its upper edge.
    if (const Rectangle* place = m_thing->Get<Rectangle>()) {
        const auto corners = place->WorldCorners();
        m_foot = (corners[1] + corners[2]) * 0.5f;
    } else if (collider && camera) {
        const Bounds bounds = collider->WorldBounds();
        m_foot = Vec2(camera->ToScreen(bounds.Centre() + Vec3(0, bounds.HalfSize().y, 0)));
    }
}

void HintController::Show(const Object& thing, std::string textKey, std::vector<TextArgument> arguments,
                          std::string picture) {
    m_audioSystem->PostEvent(AudioEvent::UI_REFUSED);
    const int request = ++m_request;
    m_view = nullptr;
    m_viewProvider->GetView<HintView>([=, this, thing = ObjRef(&thing)](ViewPtr<HintView> view) {
        // By the time the view arrives, a newer Show or a Hide may have come, or the thing may be
        // gone, which is why it is captured as an ObjRef.
        if (request != m_request || !thing) return;
        m_view = std::move(view);
        m_view->SetData(*thing, textKey, arguments, picture);
        m_view->SetViewActive(true);
        m_view->Motion().Play(true);
        const auto later = [this, request](float seconds, std::function<void()> act) {
            m_coroutineController->DelayActionRealTime(
                [this, request, act = std::move(act)] {
                    // Keeps an old timer from closing a newer hint, and act from using a view that
                    // was let go.
                    if (request == m_request && m_view) act();
                },
                seconds);
        };
        constexpr float kSeconds = 2;
        later(kSeconds, [this] { m_view->Motion().Play(false); });
        // Waits for the closing motion as well: if that takes 0.3 seconds, the view goes after
        // 2.3.
        later(kSeconds + m_view->Motion().Duration(false), [this] { m_view = nullptr; });
    });
}

void HintController::Hide() {
    ++m_request;    // one may still be on its way
    m_view = nullptr;
}
