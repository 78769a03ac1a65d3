#pragma once

#include "engine/base/Services.h"
#include "services/ads/AdProvider.h"

#include <array>

class CoroutineController;
class EventNotifierSystem;
class Settings;

// Ads without an ad network: five seconds, during which the game rests as under a real ad; what hangs before
// it is up to the screens. The setting "ads" makes them fail: "unloadable", "unplayable", or "silent", which
// never even begins to work.
class LocalAdProvider : public AdProvider {
public:
    static constexpr int kSeconds = 5;

    void Initialize(std::function<void()> onInitialized) override;
    void Load(AdFormat format) override;
    bool IsReady(AdFormat format) const override { return m_isReady[static_cast<size_t>(format)]; }
    void Show(AdFormat format, std::string_view placement) override;

    Event<int> onCountdown;    // seconds left; 0: it is over

private:
    bool Fails(std::string_view how) const;
    void CountDown(AdFormat format, int secondsLeft);

    Injected<CoroutineController> m_coroutineController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<Settings> m_settings;
    std::array<bool, EnumCount<AdFormat>()> m_isLoading{}, m_isReady{};
    Subscriptions m_subscriptions;
};
