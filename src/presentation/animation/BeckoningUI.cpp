#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"

#include <cmath>
#include <numbers>

// Swells for a moment every four seconds, like the badge that says "look here". All of them together, so that
// the screen stays calm in between. It goes on behind a popup.
class BeckoningUI : public Component {
protected:
    void Update() override;
    void OnSwitchOff() override { SetLocalScale(Vec3(1)); }

    HAS_FIELDS(BeckoningUI);
};

FIELDS(BeckoningUI, Component)

void BeckoningUI::Update() {
    constexpr double kEvery = 4, kSeconds = 0.4, kSwell = 0.25;
    const double time = std::fmod(GetScene().Time().RealFrameNow(), kEvery) / kSeconds;
    const double swell = time < 1 ? kSwell * std::sin(time * std::numbers::pi) : 0;
    SetLocalScale(Vec3(static_cast<float>(1 + swell)));
}
