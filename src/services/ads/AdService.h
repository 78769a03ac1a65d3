#pragma once

#include "core/AdLocationId.h"
#include "core/CoroutineController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/ScreenLocker.h"
#include "services/ads/AdProvider.h"

#include <array>
#include <functional>

class EventNotifierSystem;
class LocalPrefs;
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

    // Those that come in between, for nothing. They are loaded on request alone, and the game has no place
    // for them yet.
    void LoadInterstitialAd() { Load(AdFormat::Interstitial); }
    bool IsInterstitialAvailable() const;
    void ShowInterstitial(std::function<void()> onCloseOrError);

    void ShowMediationDebugger();    // the ad network's own screen for developers, where there is one
    void SetCustomWaterfall();       // remembered on this device: who may show ads here

    Event<> onAdLoaded, onAdStarted, onAdClosed, onAdFailed;
    Event<> onInterStarted, onInterFailed;

private:
    void Load(AdFormat format);
    void HandleLoadFailed(AdFormat format);
    void HandleDisplayed(AdFormat format);
    void HandleDisplayFailed(AdFormat format);
    void HandleHidden(AdFormat format);
    void Fail();
    void CoverScreen();    // until the ad has opened, failed or taken too long
    void UncoverScreen();

    Injected<AdProvider> m_provider;
    Injected<CoroutineController> m_coroutineController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<LocalPrefs> m_localPrefs;
    Injected<TelemetryDispatch> m_telemetry;

    bool m_isInitialized = false;
    ScreenLock m_cover{ScreenLock::Kind::Opaque};
    DelayHandle m_coverEnd;
    std::array<int, EnumCount<AdFormat>()> m_retryAttempts{};    // failures in a row
    AdLocationId m_locationId{};
    std::function<void()> m_onRewardedSuccess, m_onRewardedFailure, m_onInterstitialClosed;
    Subscriptions m_subscriptions;
};
