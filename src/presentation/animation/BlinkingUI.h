#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/Component.h"

class CanvasGroup;

// Pulses the visibility of a group: a glow that breathes. It stands still while the game does.
class BlinkingUI : public Component {
public:
    NESTED_ENUM(BlinkingMode, Sinusoidal)

protected:
    void OnSwitchOn() override { Pulse(); }
    void Update() override { Pulse(); }

private:
    void Pulse();

    BlinkingMode mode = BlinkingMode::Sinusoidal;
    CanvasGroup* cg = nullptr;    // none: its own
    float frequency = 1;          // radians a second
    Vec2 amplitude{0, 1};         // the faintest and the strongest

    HAS_FIELDS(BlinkingUI);
};
