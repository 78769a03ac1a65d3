#include "presentation/animation/LayoutElementAnimator.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Rectangle.h"

#include <algorithm>

FIELDS(LayoutElementAnimator, Component)

void LayoutElementAnimator::PreserveLayoutPosition() {
    if (IsDetached()) return;
    Object& object = GetObject();
    const Rectangle& own = *object.Get<Rectangle>();

    Object& keeper = GetScene().MakeHidden(object.Name() + " lerp target", object.Parent());
    Rectangle& place = keeper.Add<Rectangle>();
    place.SetAnchors(own.AnchorFrom(), own.AnchorTo());
    place.SetPivot(own.Pivot());
    place.SetExtraSize(own.ExtraSize());
    place.SetPlace(own.Place());
    keeper.SetLocalScale(object.LocalScale());
    // A layout asks the element itself how large it wants to be.
    const LayoutElement* wishes = object.Get<LayoutElement>();
    if (wishes) {
        LayoutElement& same = keeper.Add<LayoutElement>();
        same.preferred = wishes->preferred;
        same.grow = wishes->grow;
    }
    keeper.SetPlaceInParent(object.PlaceInParent());
    keeper.SetActive(true);
    m_targetRect = &place;

    (wishes ? *object.Get<LayoutElement>() : object.Add<LayoutElement>()).ignore = true;
}

void LayoutElementAnimator::RestoreLayoutPosition(float speed, std::function<void()> onComplete) {
    m_glide.Stop();
    m_glide = GetScene().Run([this, speed, onComplete = std::move(onComplete)]() -> Routine {
        const Rectangle& own = *GetObject().Get<Rectangle>();
        // Each step closes a share of what is left, so the way is never quite done: below one unit
        // Attach jumps the rest. At speed 10 a frame of 0.02 s closes a fifth.
        while (m_targetRect && glm::distance(own.Place(), m_targetRect->Place()) > 1) {
            Lerp(DeltaTime() * speed);
            co_await NextFrame();
        }
        Attach();
        if (onComplete) onComplete();
    });
}

void LayoutElementAnimator::Lerp(float share) {
    // A long frame could give a share above 1 and carry the element past its slot.
    share = std::clamp(share, 0.0f, 1.0f);
    Rectangle& own = *GetObject().Get<Rectangle>();
    const Rectangle& target = *m_targetRect;
    const auto towards = [share](auto from, auto to) { return from + share * (to - from); };
    // Both are worked out before the setters below begin to change the element.
    const Vec2 place = towards(own.Place(), target.Place()),
               size = towards(own.ExtraSize(), target.ExtraSize());
    own.SetAnchors(towards(own.AnchorFrom(), target.AnchorFrom()),
                   towards(own.AnchorTo(), target.AnchorTo()));
    own.SetPivot(towards(own.Pivot(), target.Pivot()));
    own.SetExtraSize(size);
    own.SetPlace(place);
    SetLocalScale(towards(LocalScale(), target.LocalScale()));
}

void LayoutElementAnimator::Attach() {
    if (!m_targetRect) return;
    Lerp(1);
    GetObject().Get<LayoutElement>()->ignore = false;
    GetObject().SetPlaceInParent(m_targetRect->GetObject().PlaceInParent());
    m_targetRect->GetObject().Destroy();
    m_targetRect = {};
}

void LayoutElementAnimator::OnEnd() {
    m_glide.Stop();
    // Nobody would ever give the place free again.
    if (m_targetRect) m_targetRect->GetObject().Destroy();
}
