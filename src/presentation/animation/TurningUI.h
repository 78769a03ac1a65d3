#pragma once

#include "engine/scene/Component.h"

// Turns on and on, like the rays behind what is worth having. It goes on behind a popup.
class TurningUI : public Component {
protected:
    void Update() override;

private:
    float seconds = 20;    // once around; below 0 against the clock
    float m_angle = 0;     // degrees

    HAS_FIELDS(TurningUI);
};
