#include "presentation/animation/BeckoningUI.h"

#include "engine/scene/Scene.h"

#include <cmath>
#include <numbers>

FIELDS(BeckoningUI, Component)

void BeckoningUI::Update() {
    constexpr double kEvery = 4, kSeconds = 0.4, kSwell = 0.25;
    const double time = std::fmod(GetScene().Time().RealFrameNow(), kEvery) / kSeconds;
    const double swell = time < 1 ? kSwell * std::sin(time * std::numbers::pi) : 0;
    SetLocalScale(Vec3(static_cast<float>(1 + swell)));
}
