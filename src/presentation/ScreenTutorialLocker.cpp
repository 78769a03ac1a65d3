/*
 * Points the player at one target and waits for the tap. Lock stores the target and its callback,
 * and Follow then runs every LateUpdate: it measures the target, turns it into shares of the
 * screen and anchors the hole, the blockers and the finger to these. In the dark, taps arrive as
 * clicks of the centre button or the blockers; without darkness those are off, and IsTouched reads
 * the raw touches instead. Each way ends in Show(false, false), by HandleCenterClicked, which
 * calls the callback, or by Unlock, which drops it.
 */
#include "presentation/ScreenTutorialLocker.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/input/Collider.h"
#include "engine/input/Pointer.h"
#include "engine/input/Touches.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/ScrollView.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ViewController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/PassThruButton.h"

#include <algorithm>

FIELDS(ScreenTutorialLocker, Component, required(m_ring), required(m_topBlocker), required(m_bottomBlocker),
       required(m_leftBlocker), required(m_rightBlocker), required(m_centerArea), required(m_spotlight),
       required(m_centerButton), required(m_arrow), required(m_invertedArrow))

namespace {
// The smallest upright rectangle around the points. There must be at least one, as points[0] is
// read unchecked.
Rect Around(std::span<const Vec2> points) {
    Vec2 from = points[0], to = points[0];
    for (const Vec2 point : points) {
        from = glm::min(from, point);
        to = glm::max(to, point);
    }
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

// Where a thing of the map seems to be: all of it, without what a roomy collider adds around it.
Rect MeasureOnMap(const Collider& collider, const Camera& camera) {
    const Bounds bounds = collider.WorldBounds();
    const Vec3 centre = bounds.Centre(), half = bounds.HalfSize();
    // The eight corners are projected one by one, since a tilted camera can put any of them
    // outermost. The factors shrink the box: with its centre at y 5 and half a height of 2, it
    // goes from 3.4 to 7, so the top stays whole while the bottom and the sides are cut.
    std::vector<Vec2> corners;
    for (const float x : {-0.8f, 0.8f})
        for (const float y : {-0.8f, 1.f})
            for (const float z : {-0.5f, 0.5f})
                corners.emplace_back(camera.ToScreen(centre + half * Vec3(x, y, z)));
    return Around(corners);
}
}    // namespace

void ScreenTutorialLocker::OnCreate() {
    for (const Rectangle* blocker : {m_topBlocker, m_bottomBlocker, m_leftBlocker, m_rightBlocker})
        m_subscriptions.Listen(blocker->GetObject().Get<BaseButton>()->onClick,
                               [this] { HandleDarkClicked(); });
    m_subscriptions.Listen(m_centerButton->onClick, [this] { HandleCenterClicked(); });
    m_ring->GetObject().SetActive(false);
    Show(false, false);
}

void ScreenTutorialLocker::Lock(Object& target, Done onTapped, bool isDark) {
    m_target = &target;
    const bool isOnMap = !target.Get<Rectangle>();
    // The light is a rectangle, and a thing of the map fills only the middle of it.
    m_centerButton->receiver = isOnMap ? &target : nullptr;
    // Without the light nothing frames it, and people tap where the fingertip is.
    constexpr float kBelow = -20, kOnIt = 45;
    m_invertedArrow->Get<Rectangle>()->SetPlace({0, isOnMap && !isDark ? kOnIt : kBelow});
    // A Lock over a running one replaces its callback, and the earlier one is never called.
    onCenterClicked = std::move(onTapped);
    m_isTargetTouched.reset();
    m_since = GetScene().Time().RealFrameNow();
    // An empty rectangle differs from the real screen, so the Follow below scrolls the lists to
    // the new target even if the window has kept its size.
    m_screen = {};
    Show(true, isDark);
    Follow();
}

void ScreenTutorialLocker::Unlock() {
    if (m_enabled) Show(false, false);
    onCenterClicked = nullptr;
}

void ScreenTutorialLocker::Show(bool isPointing, bool isDark) {
    m_enabled = isPointing;
    m_isDark = isDark;
    m_screenLocker->SetPointing(isPointing, isDark);
    // Only the dark form catches taps with widgets. Without it the blockers and the centre button
    // stay off, and the touch reaches whatever lies there.
    for (const Rectangle* blocker : {m_topBlocker, m_bottomBlocker, m_leftBlocker, m_rightBlocker})
        blocker->GetObject().SetActive(isDark);
    m_spotlight->SetActive(isDark);
    m_centerButton->GetObject().SetActive(isDark);
    m_centerArea->GetObject().SetActive(isPointing);
}

void ScreenTutorialLocker::HandleCenterClicked() {
    Show(false, false);
    // The callback is taken out, and the pointing ended, before it is called: it may call Lock for
    // the next step, whose callback and state must not be wiped afterwards.
    if (const Done onTapped = std::exchange(onCenterClicked, nullptr)) onTapped();
}

// A window that was made smaller, or a map that moved, may have left the thing outside. Nobody could tap it.
void ScreenTutorialLocker::HandleDarkClicked() {
    const std::optional<Rect> target = MeasureTarget();
    const Rect screen = Around(GetObject().Get<Rectangle>()->WorldCorners());
    // Only the middle counts. On a screen from 0 to 100, a target at x 90 that is 40 wide has its
    // middle at 110, so the tap frees the screen although a strip of the target still shows.
    if (target && screen.Contains(Vec2(target->x + target->width / 2, target->y + target->height / 2)))
        PlayRingAnimation();
    else
        Unlock();
}

void ScreenTutorialLocker::PlayRingAnimation() {
    m_ring->GetObject().SetActive(true);
    // A second tap during the half second starts the ring anew; two tweens would fight over its
    // alpha and scale.
    m_ringTween.Stop();
    m_ringTween = m_tweens->To(this, 0, 1, 0.5f, [this](float time) {
        m_ring->alpha = 1 - time;
        // Grows from 1 to 7 times its size while it fades: halfway it is 4 times as large and half
        // transparent.
        m_ring->SetLocalScale(Vec3(1 + 6 * time));
    });
    m_ringTween.SetEase(Ease::Linear).SetRealTime().OnComplete([this] {
        m_ring->GetObject().SetActive(false);
    });
}

std::optional<Rect> ScreenTutorialLocker::MeasureTarget() const {
    // A view that has gone only waits, switched off, for its next use.
    if (!m_target || !m_target->IsActive()) return {};
    if (const Rectangle* rectangle = m_target->Get<Rectangle>()) return Around(rectangle->WorldCorners());
    const Collider* collider = m_target->GetBelow<Collider>(true);
    const Camera* camera = m_world->MainCamera();
    // A popup counts as covering the map, so a target there is treated as gone and the next Follow
    // unlocks. Targets of the interface aren't affected, having returned above.
    if (!collider || !camera || m_viewController->IsPopupOpen()) return {};
    return MeasureOnMap(*collider, *camera);
}

bool ScreenTutorialLocker::IsTouched() {
    const std::vector<Touch>& touches = m_touches->All();
    if (!m_isTargetTouched && !touches.empty() && touches.front().phase == TouchPhase::Began) {
        const std::optional<Rect> target = MeasureTarget();
        const bool isOnTarget = target && target->Contains(touches.front().position);
        // The second tap beside it belongs to what came before.
        const double shownFor = GetScene().Time().RealFrameNow() - m_since;
        // Leaves m_isTargetTouched empty, so this touch is ignored, the finger stays and the next
        // touch is judged afresh.
        if (!isOnTarget && shownFor < PointerEvents::doubleTap) return false;
        m_isTargetTouched = isOnTarget;
        m_centerArea->GetObject().SetActive(false);
    }
    // Waits until all fingers are up. True is returned outright after HandleCenterClicked, because
    // its callback may have called Lock, which has emptied m_isTargetTouched again.
    if (m_isTargetTouched && touches.empty()) {
        // By now the tap has done what it does.
        if (*m_isTargetTouched) return HandleCenterClicked(), true;
        Unlock();
    }
    return m_isTargetTouched.has_value();
}

void ScreenTutorialLocker::Follow() {
    if (!m_enabled || (!m_isDark && IsTouched())) return;
    const std::optional<Rect> target = MeasureTarget();
    // The one place where a target that was destroyed, hidden or covered ends the pointing; its
    // callback is not called.
    if (!target) return Unlock();

    const Rect screen = Around(GetObject().Get<Rectangle>()->WorldCorners());
    if (std::exchange(m_screen, screen) != screen) ScrollToTarget();
    // Pixels to shares of the screen, cut to 0..1 so that no anchor leaves it. On a screen 1000
    // wide, a target from 900 to 1100 gives 0.9 and 1.
    const auto share = [&](float x, float y) {
        return glm::clamp((Vec2(x, y) - Vec2(screen.x, screen.y)) / Vec2(screen.width, screen.height), 0.f,
                          1.f);
    };
    const Vec2 from = share(target->x, target->y);
    const Vec2 to = share(target->x + target->width, target->y + target->height);
    const Vec2 centre = (from + to) * 0.5f;
    // Here y grows upwards. The blockers overlap in the corners and together leave open just the
    // rectangle between from and to.
    m_topBlocker->SetAnchors({0, to.y}, {1, 1});
    m_bottomBlocker->SetAnchors({0, 0}, {1, from.y});
    m_leftBlocker->SetAnchors({0, 0}, {from.x, 1});
    m_rightBlocker->SetAnchors({to.x, 0}, {1, 1});
    m_centerArea->SetAnchors(from, to);
    m_ring->GetObject().Get<Rectangle>()->SetAnchors(centre, centre);

    // From below, so that the hand hides neither a price nor what stands above it; but not out of the screen.
    constexpr float kHand = 0.14f;
    // A target whose lower edge is within the lowest 14% of the screen leaves no room for the hand
    // below, so the other arrow is used: at 0.1 m_arrow, at 0.5 m_invertedArrow.
    m_arrow->SetActive(from.y < kHand);
    m_invertedArrow->SetActive(from.y >= kHand);
}

void ScreenTutorialLocker::ScrollToTarget() const {
    const Rectangle* place = m_target->Get<Rectangle>();
    // Goes on to the root, so that lists within lists all glide. A target on the map has no
    // Rectangle and scrolls nothing.
    for (const Object* above = m_target->Parent(); place && above; above = above->Parent())
        if (ScrollView* list = above->Get<ScrollView>()) list->GlideTo(*place, 0.3f);
}
