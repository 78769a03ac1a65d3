#include "presentation/widgets/ScaleButton.h"

#include <cmath>
#include <numbers>

FIELDS(ScaleButton, BaseButton, optional(m_pressedScale), optional(m_duration), optional(m_vibrato),
       optional(m_amplitude))

void ScaleButton::OnPointer(PointerKind kind, PointerEvent& event) {
    const ObjRef<ScaleButton> self = this;    // a click may close the view
    if (kind == PointerKind::Down && interactable) {
        m_currentAnimation.Stop();
        SetLocalScale(m_pressedScale);
    }
    const bool wasInteractable = interactable;
    if (kind == PointerKind::Click && interactable) SpringBack();
    BaseButton::OnPointer(kind, event);
    if (kind == PointerKind::Up && wasInteractable && self) SpringBack();
}

void ScaleButton::SpringBack() {
    m_currentAnimation.Stop();
    if (!GetObject().IsActive()) return;
    m_currentAnimation = Run([this]() -> Routine {
        const Vec3 from = LocalScale();
        for (float p = 0; p < 1; p += DeltaTime() / m_duration) {
            const float swing = std::sin(p * std::numbers::pi_v<float> * m_vibrato);
            SetLocalScale(from + (Vec3(1) - from) * (p + (1 - p) * m_amplitude * swing));
            co_await NextFrame();
        }
        SetLocalScale(Vec3(1));
    });
}

void ScaleButton::UpdateVisuals() {
    BaseButton::UpdateVisuals();
    SetLocalScale(Vec3(1));
}
