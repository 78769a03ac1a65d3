#pragma once

#include "core/AdLocationId.h"
#include "core/CoroutineController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>

class AdProvider;
class EventNotifierSystem;
class LocalPrefs;
class ScreenLocker;
class TelemetryDispatch;

// Keeps one rewarded ad loaded and shows it. Rules and screens ask the AdDomainController, which knows who
// needs no ads.
class AdService {
public:
    // Says when ads work. Start-up doesn't wait for that for ever.
    void Initialize(std::function<void()> onInitialized);

    bool IsRewardedAdAvailable() const;

    // Calls onSuccess when the ad was watched to its end, or onFailed when there was none to show. Either may
    // be empty.
    void ShowAd(AdLocationId placement, std::function<void()> onSuccess, std::function<void()> onFailed);

    void ShowMediationDebugger();    // the ad network's own screen for developers, where there is one
    void SetCustomWaterfall();       // remembered on this device: who may show ads here

    Event<> onAdLoaded, onAdStarted, onAdClosed, onAdFailed;

private:
    void LoadRewardedAd();
    void HandleLoadFailed();
    void Fail();
    void CoverScreen();    // until the ad has opened, failed or taken too long
    void UncoverScreen();

    Injected<AdProvider> m_provider;
    Injected<CoroutineController> m_coroutineController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<LocalPrefs> m_localPrefs;
    Injected<ScreenLocker> m_screenLocker;
    Injected<TelemetryDispatch> m_telemetry;

    bool m_isInitialized = false;
    DelayHandle m_cover;       // ends it; none while the screen is free
    int m_retryAttempt = 0;    // failures in a row
    AdLocationId m_locationId{};
    std::function<void()> m_onRewardedSuccess, m_onRewardedFailure;
    Subscriptions m_subscriptions;
};
