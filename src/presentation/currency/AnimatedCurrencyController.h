#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>
#include <vector>

class AnimatedCurrencyView;
class AudioSystem;
class PaymentNotices;
class Reward;
class RewardFlight;
class ViewProvider;

// Lets what the player has received fly off to where it is counted: from the finger whose tap has brought it,
// or else from the middle, where it pops up.
class AnimatedCurrencyController {
public:
    explicit AnimatedCurrencyController(Services& services);
    ~AnimatedCurrencyController();
    void Initialize();    // its view is there for the whole run

    // The offset moves the place where they appear, in pixels upwards.
    void Show(const Currency& currency, float verticalOffset = 0) {
        Show(std::vector{currency}, verticalOffset);
    }
    void Show(const std::vector<Currency>& currencies, float verticalOffset = 0);
    void Show(const Reward& reward, float verticalOffset = 0);    // only currencies fly
    // One of a handful, from a place of the window to another. Tells when it lands, at once if it can't fly.
    void Fly(CurrencyType type, Vec2 from, Vec2 to, int index, std::function<void()> onLanded);

private:
    struct Overlay;
    Injected<AudioSystem> m_audioSystem;
    Injected<ViewProvider> m_viewProvider;
    Injected<PaymentNotices> m_paymentNotices;
    Injected<RewardFlight> m_rewardFlight;
    std::unique_ptr<Overlay> m_animatedCurrencyView;
    Subscriptions m_subscriptions;
};
