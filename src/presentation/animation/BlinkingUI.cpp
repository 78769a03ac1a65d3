#include "engine/base/Enum.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"

#include <cmath>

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

FIELDS(BlinkingUI, Component, optional(mode), optional(cg), optional(frequency), optional(amplitude))

void BlinkingUI::Pulse() {
    if (!cg) cg = GetObject().Get<CanvasGroup>();
    if (!cg) cg = &GetObject().Add<CanvasGroup>();
    const double wave = std::sin(GetScene().Time().Now() * frequency);
    const auto share = static_cast<float>(0.5 + 0.5 * wave);
    cg->alpha = amplitude.x + (amplitude.y - amplitude.x) * share;
}
