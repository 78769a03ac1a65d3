#pragma once

#include "presentation/widgets/BaseButton.h"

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
