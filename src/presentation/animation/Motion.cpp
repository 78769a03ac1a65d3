#include "presentation/animation/Motion.h"

#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
// Goes with its object: a panel that closes amid it comes back with everything at its size.
class Swelling : public Component {
public:
    void Begin(float delay) {
        // One that has begun goes on from where it stands.
        m_time = delay > 0 ? -delay : std::max(std::min(m_time, kSeconds - m_time), 0.0f);
        SetEnabled(true);
    }

protected:
    void Update() override {
        constexpr float kSwell = 0.14f, kPi = std::numbers::pi_v<float>;
        m_time += RealDeltaTime();
        const float share = std::clamp(m_time / kSeconds, 0.0f, 1.0f);
        SetLocalScale(Vec3(1 + kSwell * std::sin(share * kPi)));
        if (share == 1) SetEnabled(false);
    }
    void OnSwitchOff() override {
        m_time = kSeconds;
        SetLocalScale(Vec3(1));
    }

private:
    static constexpr float kSeconds = 0.25f;
    float m_time = 0;    // since it began; below 0 it waits

    HAS_FIELDS(Swelling);
};
FIELDS(Swelling, Component)

// Comes from nothing to its size. What goes amid it is whole when it comes back.
class Arriving : public Component {
public:
    void Begin(float delay) {
        m_time = -delay;
        SetLocalScale(Vec3(0));
        SetEnabled(true);
    }

protected:
    void Update() override {
        m_time += RealDeltaTime();
        const float share = std::clamp(m_time / kSeconds, 0.0f, 1.0f);
        SetLocalScale(Vec3(Eased(Way(), share)));
        if (share == 1) SetEnabled(false);
    }
    void OnSwitchOff() override {
        m_time = kSeconds;
        SetLocalScale(Vec3(1));
    }

private:
    // Tiles swing a little beyond their size; a row as wide as the screen would be cut off there.
    Ease Way() const {
        constexpr float kSwing = 1.1f;
        const Rectangle* place = GetObject().Get<Rectangle>();
        const Rectangle* screen = place;
        while (screen && screen->Above()) screen = screen->Above();
        return place && place->Size().x * kSwing > screen->Size().x ? Ease::OutCubic : Ease::OutBack;
    }

    static constexpr float kSeconds = 0.25f;
    float m_time = 0;    // since it began; below 0 it waits

    HAS_FIELDS(Arriving);
};
FIELDS(Arriving, Component)

Tweens& TweensOf(const Object& object) { return object.GetScene().GetServices().Get<Tweens>(); }
}    // namespace

void motion::Punch(Object& object, float delay) {
    Swelling* swelling = object.Get<Swelling>();
    (swelling ? *swelling : object.Add<Swelling>()).Begin(delay);
}

void motion::Fill(Slider& bar, float share) {
    constexpr float kSeconds = 0.4f;
    if (!bar.GetObject().IsActive()) return bar.SetValue(share);    // nobody looks
    Tween filling = TweensOf(bar.GetObject()).To(&bar, bar.Value(), share, kSeconds, [&bar](float value) {
        bar.SetValue(value);
    });
    filling.SetRealTime();
}

void motion::Arrive(const std::vector<Object*>& tiles, float delay) {
    constexpr float kBetween = 0.1f, kLongest = 1.2f;
    const float between = std::min(kBetween, kLongest / static_cast<float>(tiles.size() + 1));
    for (Object* tile : tiles) {
        Arriving* arriving = tile->Get<Arriving>();
        (arriving ? *arriving : tile->Add<Arriving>()).Begin(delay);
        delay += between;
    }
}

void motion::CountUp(Object& shown, std::function<void(float share)> show, float delay) {
    constexpr float kSeconds = 0.4f;
    show(0);
    Tween count = TweensOf(shown).To(&shown, 0, 1, kSeconds, std::move(show));
    count.SetDelay(delay).SetRealTime();
}

void motion::CountUp(Label& label, std::function<int64_t()> amount, float delay) {
    CountUp(
        label.GetObject(),
        [&label, amount = std::move(amount)](float share) {
            const auto counted = static_cast<int64_t>(static_cast<double>(amount()) * share);
            label.SetText(std::to_string(counted));
        },
        delay);
}
