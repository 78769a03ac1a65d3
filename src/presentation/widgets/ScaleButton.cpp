#include "presentation/widgets/BaseButton.h"

#include <cmath>
#include <numbers>

// A button that gives way under the finger and springs back.
class ScaleButton : public BaseButton {
public:
    void OnPointer(PointerKind kind, PointerEvent& event) override;

protected:
    void UpdateVisuals() override;

private:
    void SpringBack();

    Vec3 m_pressedScale{1};
    float m_duration = 2;    // seconds of game time
    float m_vibrato = 3;     // half swings on the way
    float m_amplitude = 2;
    RoutineHandle m_currentAnimation;

    HAS_FIELDS(ScaleButton);
};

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
