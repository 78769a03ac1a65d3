#include "presentation/animation/Motion.h"

#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
Tweens& TweensOf(const Object& object) { return object.GetScene().GetServices().Get<Tweens>(); }
}    // namespace

void motion::Punch(Object& object, float delay) {
    constexpr float kSeconds = 0.25f, kSwell = 0.14f;
    Tween punch = TweensOf(object).To(&object, 0, 1, kSeconds, [&object](float time) {
        object.SetLocalScale(Vec3(1 + kSwell * std::sin(time * std::numbers::pi_v<float>)));
    });
    punch.SetEase(Ease::Linear).SetDelay(delay).SetRealTime();
}

void motion::Fill(Slider& bar, float share) {
    constexpr float kSeconds = 0.4f;
    if (!bar.GetObject().IsSwitchedOn()) return bar.SetValue(share);    // nobody looks
    Tween filling = TweensOf(bar.GetObject()).To(&bar, bar.Value(), share, kSeconds, [&bar](float value) {
        bar.SetValue(value);
    });
    filling.SetRealTime();
}

void motion::Arrive(const std::vector<Object*>& tiles) {
    constexpr float kBetween = 0.1f, kLongest = 1.2f, kSeconds = 0.25f;
    const float between = std::min(kBetween, kLongest / static_cast<float>(tiles.size() + 1));
    float delay = 0;
    for (Object* tile : tiles) {
        const auto scale = [tile](float value) { tile->SetLocalScale(Vec3(value)); };
        scale(0);
        Tween arrival = TweensOf(*tile).To(tile, 0, 1, kSeconds, scale);
        arrival.SetEase(Ease::OutBack).SetDelay(delay).SetRealTime();
        delay += between;
    }
}

void motion::CountUp(Object& shown, std::function<void(float share)> show, float delay) {
    constexpr float kSeconds = 0.4f;
    show(0);
    Tween count = TweensOf(shown).To(&shown, 0, 1, kSeconds, std::move(show));
    count.SetDelay(delay).SetRealTime();
}

void motion::CountUp(Label& label, int64_t amount, float delay) {
    CountUp(
        label.GetObject(),
        [&label, amount](float share) {
            const auto counted = static_cast<int64_t>(static_cast<double>(amount) * share);
            label.SetText(std::to_string(counted));
        },
        delay);
}
