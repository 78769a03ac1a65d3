#pragma once

#include "engine/base/Services.h"
#include "services/AdProvider.h"

class CoroutineController;
class EventNotifierSystem;
class Settings;

// Ads without an ad network: five seconds, during which the game rests as under a real ad; what hangs before
// it is up to the screens. The setting "ads" makes them fail: "unloadable", "unplayable", or "silent", which
// never even begins to work.
class LocalAdProvider : public AdProvider {
public:
    static constexpr int kSeconds = 5;

    explicit LocalAdProvider(Services& services);
    void Initialize(std::function<void()> onInitialized) override;
    void LoadRewardedAd() override;
    bool IsRewardedAdReady() const override { return m_isReady; }
    void ShowRewardedAd(std::string_view placement) override;

    Event<int> onCountdown;    // seconds left; 0: it is over

private:
    bool Fails(std::string_view how) const;
    void CountDown(int secondsLeft);

    Injected<CoroutineController> m_coroutineController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<Settings> m_settings;
    bool m_isLoading = false;
    bool m_isReady = false;
    Subscriptions m_subscriptions;
};
