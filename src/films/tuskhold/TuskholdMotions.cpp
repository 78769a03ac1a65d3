/*
 * Runs the small animations of buildings, bubbles and progress bars as tweens bound to the object
 * they move. Drop ends in a punch and then tells its caller; FillBar hides the bar before it does
 * so.
 */
#include "films/tuskhold/TuskholdMotions.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Slider.h"

#include <cmath>
#include <numbers>

namespace {
Tweens& TweensOf(const Object& object) { return object.GetScene().GetServices().Get<Tweens>(); }

void Punch(Object& object, const Vec3& strength, float seconds) {
    constexpr float kSwings = 4;
    // Only ever adds to the scale: two punches at once leave nothing behind.
    const auto swing = [&object, strength, last = Vec3(0)](float time) mutable {
        // Four half swings that die away: at time 1/8 the sine is 1 and the factor 0.875, so a
        // strength of 0.1 adds 0.0875. At time 1 the factor is 0, and the scale is back where it
        // was.
        const Vec3 now = strength * ((1 - time) * std::sin(time * kSwings * std::numbers::pi_v<float>));
        object.SetLocalScale(object.LocalScale() + now - last);
        last = now;
    };
    TweensOf(object).To(&object, 0, 1, seconds, swing).SetEase(Ease::Linear);
}
}    // namespace

void tuskhold::PunchBuilding(Object& building) { Punch(building, {0.1f, -0.1f, 0.1f}, 0.9f); }
void tuskhold::PunchBubble(Object& bubble) { Punch(bubble, {-0.04f, 0.04f, 0}, 1); }

void tuskhold::Drop(Object& building, std::function<void()> onLanded) {
    constexpr float kHeight = 25, kSeconds = 0.6f;
    // Read at the call, so the building must already stand at its final place.
    const Vec3 rest = building.LocalPosition();
    const auto fall = [&building, rest](float height) {
        building.SetLocalPosition(rest + Vec3(0, height, 0));
    };
    // Lifts it at once, so that it is not seen on the ground before the tween's first step.
    fall(kHeight);
    TweensOf(building)
        .To(&building, kHeight, 0, kSeconds, fall)
        .SetEase(Ease::InQuad)
        .OnComplete([&building, onLanded = std::move(onLanded)] {
            PunchBuilding(building);
            if (onLanded) onLanded();
        });
}

void tuskhold::FillBar(Object& bar, float seconds, std::function<void()> onFull) {
    Slider* slider = bar.GetBelow<Slider>(true);
    bar.SetActive(true);
    TweensOf(bar)
        .To(&bar, 0, 1, seconds, [slider](float share) { slider->SetValue(share); })
        .SetEase(Ease::Linear)
        .OnComplete([&bar, onFull = std::move(onFull)] {
            bar.SetActive(false);
            // Called without a check, so onFull must hold a function, whereas Drop accepts none.
            onFull();
        });
}
