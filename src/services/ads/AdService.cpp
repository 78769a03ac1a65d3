/*
 * Turns the provider's events into what callers of ShowAd and ShowInterstitial wait for, and into
 * telemetry. A request covers the screen, stores its callback and asks the provider to show; the
 * answer arrives through the listeners set up in Initialize, which take the callback out and run
 * it. One placement and one set of rewarded callbacks are held at a time, so a new request
 * replaces the old. A hidden ad or a display failure ends in another Load, and a failed load is
 * retried after a growing delay.
 */
#include "services/ads/AdService.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/LocalPrefs.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "engine/base/Log.h"
#include "engine/platform/Machine.h"

#include <algorithm>
#include <utility>

namespace {
constexpr int kLowerRamLimit = 1400;        // megabytes: smaller machines lose the game to the ad
constexpr float kMostOverlaySeconds = 4;    // an ad that takes longer to open leaves the player the game
}    // namespace

// Clearing first keeps a second call from doubling the listeners. The provider may never answer;
// then m_isInitialized stays false, no rewarded ad is asked for and both availability checks say
// no.
void AdService::Initialize(std::function<void()> onInitialized) {
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused, [this](bool isPaused) {
        if (!isPaused) UncoverScreen();
    });
    m_subscriptions.Listen(m_provider->onLoaded, [this](AdFormat format) {
        // A load that works ends the row of failures, so the next failure waits 2 seconds again.
        m_retryAttempts[static_cast<size_t>(format)] = 0;
        if (format == AdFormat::Rewarded) onAdLoaded.Raise();
    });
    m_subscriptions.Listen(m_provider->onLoadFailed, [this](AdFormat format) { HandleLoadFailed(format); });
    m_subscriptions.Listen(m_provider->onDisplayed, [this](AdFormat format) { HandleDisplayed(format); });
    m_subscriptions.Listen(m_provider->onDisplayFailed,
                           [this](AdFormat format) { HandleDisplayFailed(format); });
    m_subscriptions.Listen(m_provider->onHidden, [this](AdFormat format) { HandleHidden(format); });
    m_subscriptions.Listen(m_provider->onRewarded, [this](const AdInfo&) {
        // Telemetry goes first, as onSuccess may call ShowAd and change m_locationId. Taking the
        // callback out before the call lets it store a new one, and keeps a repeated event from
        // paying twice.
        m_telemetry->SendObject(AdServedEvent{m_locationId, "Success"});
        if (const auto onSuccess = std::exchange(m_onRewardedSuccess, nullptr)) onSuccess();
    });
    m_subscriptions.Listen(m_provider->onRevenuePaid, [this](AdFormat format, const AdInfo& ad) {
        const AdLocationId placement =
            format == AdFormat::Rewarded ? m_locationId : AdLocationId::Interstitial;
        m_telemetry->SendObject(
            AdRevenueEvent{placement, ad.networkName, ad.revenue, ad.adUnitIdentifier, ad.adFormat});
    });
    m_provider->Initialize([this, onInitialized = std::move(onInitialized)] {
        m_isInitialized = true;
        Load(AdFormat::Rewarded);
        onInitialized();
    });
}

bool AdService::IsRewardedAdAvailable() const {
    return m_isInitialized && m_provider->IsReady(AdFormat::Rewarded);
}

bool AdService::IsInterstitialAvailable() const {
    return m_isInitialized && m_provider->IsReady(AdFormat::Interstitial);
}

void AdService::Load(AdFormat format) {
    // On a machine with 1400 megabytes or less nothing is asked for, so no failure comes back and
    // no retry starts.
    if (Machine::MemoryMegabytes() > kLowerRamLimit) m_provider->Load(format);
}

// Asks again after 2, 4, 8 ... 64 seconds.
void AdService::HandleLoadFailed(AdFormat format) {
    const int attempt = ++m_retryAttempts[static_cast<size_t>(format)];
    // The third failure in a row gives 1 << 3, or 8 seconds; from the sixth on the cap holds it at
    // 64 and keeps the shift small.
    const int delay = 1 << std::min(6, attempt);
    LogInfo(this, "Failed to load ad, attempt#{} delay (s):{}", attempt, delay);
    m_subscriptions.Hold(
        m_coroutineController->DelayAction([this, format] { Load(format); }, static_cast<float>(delay)));
}

void AdService::HandleDisplayed(AdFormat format) {
    if (format == AdFormat::Rewarded) return Load(format);    // the next one, while this one plays
    m_telemetry->SendObject(AdServedEvent{AdLocationId::Interstitial, "Success"});
}

void AdService::HandleDisplayFailed(AdFormat format) {
    if (format == AdFormat::Rewarded) {
        Fail();
        onAdFailed.Raise();
    } else {
        UncoverScreen();
        if (const auto onClosed = std::exchange(m_onInterstitialClosed, nullptr)) onClosed();
        onInterFailed.Raise();
    }
    Load(format);
}

void AdService::HandleHidden(AdFormat format) {
    if (format == AdFormat::Rewarded)
        onAdClosed.Raise();
    else if (const auto onClosed = std::exchange(m_onInterstitialClosed, nullptr))
        onClosed();
    Load(format);
}

void AdService::ShowInterstitial(std::function<void()> onCloseOrError) {
    if (!IsInterstitialAvailable()) {
        if (onCloseOrError) onCloseOrError();
        return;
    }
    CoverScreen();
    m_onInterstitialClosed = std::move(onCloseOrError);
    onInterStarted.Raise();
    m_provider->Show(AdFormat::Interstitial, EnumName(AdLocationId::Interstitial));
}

void AdService::ShowAd(AdLocationId placement, std::function<void()> onSuccess,
                       std::function<void()> onFailed) {
    CoverScreen();
    m_locationId = placement;
    // Both callbacks are stored before the check, because Fail takes onFailed from the member.
    // With no ad ready it runs before ShowAd returns.
    m_onRewardedSuccess = std::move(onSuccess);
    m_onRewardedFailure = std::move(onFailed);
    if (!IsRewardedAdAvailable()) {
        LogInfo(this, "Rewarded video is not ready at the moment. Please try again later.");
        return Fail();
    }
    onAdStarted.Raise();
    m_provider->Show(AdFormat::Rewarded, EnumName(placement));
}

void AdService::ShowMediationDebugger() { LogInfo(this, "No ad network, so there is nothing to debug"); }

void AdService::SetCustomWaterfall() { m_localPrefs->SetInt("AS.customWaterfall", 1, true); }

void AdService::CoverScreen() {
    // Ends the countdown of an earlier cover, which would otherwise lift this one too early.
    UncoverScreen();
    m_cover.Hold();
    m_coverEnd = m_subscriptions.Hold(
        m_coroutineController->DelayAction([this] { UncoverScreen(); }, kMostOverlaySeconds));
}

void AdService::UncoverScreen() {
    if (const DelayHandle end = std::exchange(m_coverEnd, nullptr)) end->End();
    m_cover.Release();
}

void AdService::Fail() {
    UncoverScreen();
    // Dropped so that a reward arriving after the failure pays nothing.
    m_onRewardedSuccess = nullptr;
    if (const auto onFailed = std::exchange(m_onRewardedFailure, nullptr)) onFailed();
}
