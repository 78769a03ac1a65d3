/*
 * Works out where a scroll view's content must stand to bring a child to the view's origin, and
 * glides it there with a tween. The target is computed once at the start, so a layout change
 * during the glide doesn't move it.
 */
#include "presentation/widgets/ScrollRectExtensions.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

Vec2 ScrollRectExtensions::GetContentPositionToSnap(ScrollView& view, Rectangle& child) {
    layout::RebuildNow(*view.content);
    const Mat4 toView = glm::inverse(view.GetObject().LocalToWorld());
    const auto seen = [&](const Rectangle& part) {
        return Vec2(toView * Vec4(part.GetObject().Position(), 1));
    };
    // Both points are in the view's space: content at y 0 and a child at y -200 give 200.
    const Vec2 way = seen(*view.content) - seen(child), now = view.content->Place();
    return {view.horizontal ? way.x : now.x, view.vertical ? way.y : now.y};
}

void ScrollRectExtensions::StartScrollTo(ScrollView& view, Rectangle& child, float seconds,
                                         std::function<void()> onComplete) {
    const Vec2 from = view.content->Place(), to = GetContentPositionToSnap(view, child) + Vec2(0, -30);
    // Stops a scroll still under way, whose leftover speed would pull against the glide.
    view.SetVelocity(Vec2(0));
    Tween glide = view.GetScene().GetServices().Get<Tweens>().To(
        &view, 0, 1, seconds,
        [&view, from, to](float share) { view.content->SetPlace(from + (to - from) * share); });
    glide.SetEase(Ease::OutQuad).OnComplete(std::move(onComplete));
}
