#include "engine/base/Angles.h"
#include "engine/scene/Component.h"

#include <cmath>

// Turns on and on, like the rays behind what is worth having. It goes on behind a popup.
class TurningUI : public Component {
protected:
    void Update() override;

private:
    float seconds = 20;    // once around; below 0 against the clock
    float m_angle = 0;     // degrees

    HAS_FIELDS(TurningUI);
};

FIELDS(TurningUI, Component, optional(seconds))

void TurningUI::Update() {
    m_angle = std::fmod(m_angle - 360 * RealDeltaTime() / seconds, 360.0f);
    SetLocalRotation(FromAngles(Vec3(0, 0, m_angle)));
}
