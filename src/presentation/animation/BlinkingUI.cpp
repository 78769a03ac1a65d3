#include "presentation/animation/BlinkingUI.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"

#include <cmath>

FIELDS(BlinkingUI, Component, optional(mode), optional(cg), optional(frequency), optional(amplitude))

void BlinkingUI::Pulse() {
    if (!cg) cg = GetObject().Get<CanvasGroup>();
    if (!cg) cg = &GetObject().Add<CanvasGroup>();
    const double wave = std::sin(GetScene().Time().Now() * frequency);
    const auto share = static_cast<float>(0.5 + 0.5 * wave);
    cg->alpha = amplitude.x + (amplitude.y - amplitude.x) * share;
}
