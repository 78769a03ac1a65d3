#include "presentation/animation/Motion.h"

#include "engine/scene/ObjRef.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>

namespace {
Tweens& TweensOf(const Object& object) { return object.GetScene().GetServices().Get<Tweens>(); }

// Tiles swing a little beyond their size; a row as wide as the screen would be cut off there.
Ease ArrivalOf(const Object& tile) {
    constexpr float kSwing = 1.1f;
    const Rectangle* place = tile.Get<Rectangle>();
    const Rectangle* screen = place;
    while (screen && screen->Above()) screen = screen->Above();
    return place && place->Size().x * kSwing > screen->Size().x ? Ease::OutCubic : Ease::OutBack;
}

void LetCome(const std::vector<ObjRef<Object>>& tiles, float delay) {
    constexpr float kBetween = 0.1f, kLongest = 1.2f, kSeconds = 0.25f;
    const float between = std::min(kBetween, kLongest / static_cast<float>(tiles.size() + 1));
    for (const ObjRef<Object>& tile : tiles) {
        if (!tile) return;    // the list was filled anew
        Tween arrival = TweensOf(*tile).To(tile.get(), 0, 1, kSeconds, [shown = tile.get()](float value) {
            shown->SetLocalScale(Vec3(value));
        });
        arrival.SetEase(ArrivalOf(*tile)).SetDelay(delay).SetRealTime();
        delay += between;
    }
}
}    // namespace

void motion::Punch(Object& object, float delay) {
    constexpr float kSeconds = 0.25f, kSwell = 0.14f, kPi = std::numbers::pi_v<float>;
    const auto swell = [&object, start = std::optional<float>()](float time) mutable {
        if (!start) start = std::asin(std::clamp((object.LocalScale().x - 1) / kSwell, 0.0f, 1.0f)) / kPi;
        object.SetLocalScale(Vec3(1 + kSwell * std::sin(std::lerp(*start, 1.0f, time) * kPi)));
    };
    Tween punch = TweensOf(object).To(&object, 0, 1, kSeconds, swell);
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

void motion::Arrive(const std::vector<Object*>& tiles, float delay) {
    if (tiles.empty()) return;
    std::vector<ObjRef<Object>> coming;
    for (Object* tile : tiles) {
        tile->SetLocalScale(Vec3(0));
        coming.emplace_back(tile);
    }
    // A popup is filled first, and opens once what lies behind it is blurred.
    tiles.front()->GetScene().Run([coming, delay]() -> Routine {
        while (coming.front() && !coming.front()->IsActive()) co_await NextFrame{};
        LetCome(coming, delay);
    });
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
