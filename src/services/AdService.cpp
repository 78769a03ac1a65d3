/*
 * Shows rewarded ads through a provider and keeps one loaded ahead. Initialize subscribes to the
 * provider before starting it, and a first load follows once it reports ready. ShowAd covers the
 * screen, stores the placement and both callbacks, and the provider's later events decide which
 * callback runs. The cover ends on failure, on return from a pause, or after a time limit.
 */
#include "services/AdService.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/LocalPrefs.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "engine/base/Log.h"
#include "engine/platform/Machine.h"
#include "presentation/ScreenLocker.h"
#include "services/AdProvider.h"

#include <algorithm>
#include <utility>

namespace {
constexpr int kLowerRamLimit = 1400;        // megabytes: smaller machines lose the game to the ad
constexpr float kMostOverlaySeconds = 4;    // an ad that takes longer to open leaves the player the game
}    // namespace

void AdService::Initialize(std::function<void()> onInitialized) {
    // Drops the listeners of an earlier call, which would otherwise handle each event twice.
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused, [this](bool isPaused) {
        if (!isPaused) UncoverScreen();
    });
    m_subscriptions.Listen(m_provider->onLoaded, [this] {
        m_retryAttempt = 0;
        onAdLoaded.Raise();
    });
    m_subscriptions.Listen(m_provider->onLoadFailed, [this] { HandleLoadFailed(); });
    // The next ad is requested as soon as this one is on screen, to have it ready early.
    m_subscriptions.Listen(m_provider->onDisplayed, [this] { LoadRewardedAd(); });
    m_subscriptions.Listen(m_provider->onDisplayFailed, [this] {
        Fail();
        onAdFailed.Raise();
        LoadRewardedAd();
    });
    m_subscriptions.Listen(m_provider->onHidden, [this] {
        onAdClosed.Raise();
        LoadRewardedAd();
    });
    m_subscriptions.Listen(m_provider->onRewarded, [this](const AdInfo&) {
        m_telemetry->SendObject(AdServedEvent{m_locationId, "Success"});
        // The callback is taken out before it runs, so a repeated reward event cannot pay twice,
        // and the callback may itself start another ad.
        if (const auto onSuccess = std::exchange(m_onRewardedSuccess, nullptr)) onSuccess();
    });
    m_subscriptions.Listen(m_provider->onRevenuePaid, [this](const AdInfo& ad) {
        m_telemetry->SendObject(
            AdRevenueEvent{m_locationId, ad.networkName, ad.revenue, ad.adUnitIdentifier, ad.adFormat});
    });
    m_provider->Initialize([this, onInitialized = std::move(onInitialized)] {
        m_isInitialized = true;
        LoadRewardedAd();
        onInitialized();
    });
}

bool AdService::IsRewardedAdAvailable() const { return m_isInitialized && m_provider->IsRewardedAdReady(); }

void AdService::LoadRewardedAd() {
    // On a machine at or below the limit nothing is requested, so a caller has to expect the
    // failure path of ShowAd.
    if (Machine::MemoryMegabytes() > kLowerRamLimit) m_provider->LoadRewardedAd();
}

// Asks again after 2, 4, 8 ... 64 seconds.
void AdService::HandleLoadFailed() {
    // The attempt counter goes on growing, but the exponent stops at 6: the first failure waits 1
    // << 1 = 2 seconds, the seventh 1 << 6 = 64. A successful load sets the counter back to 0.
    const int delay = 1 << std::min(6, ++m_retryAttempt);
    LogInfo(this, "Failed to load ad, attempt#{} delay (s):{}", m_retryAttempt, delay);
    m_subscriptions.Hold(
        m_coroutineController->DelayAction([this] { LoadRewardedAd(); }, static_cast<float>(delay)));
}

void AdService::ShowAd(AdLocationId placement, std::function<void()> onSuccess,
                       std::function<void()> onFailed) {
    CoverScreen();
    m_locationId = placement;
    m_onRewardedSuccess = std::move(onSuccess);
    m_onRewardedFailure = std::move(onFailed);
    // Without an ad, onFailed runs before ShowAd returns, and onAdStarted is not raised.
    if (!IsRewardedAdAvailable()) {
        LogInfo(this, "Rewarded video is not ready at the moment. Please try again later.");
        return Fail();
    }
    onAdStarted.Raise();
    m_provider->ShowRewardedAd(EnumName(placement));
}

void AdService::ShowMediationDebugger() { LogInfo(this, "No ad network, so there is nothing to debug"); }

void AdService::SetCustomWaterfall() { m_localPrefs->SetInt("AS.customWaterfall", 1, true); }

void AdService::CoverScreen() {
    // Ends a cover that is still up, so that each lock taken here is matched by one unlock.
    UncoverScreen();
    m_screenLocker->LockScreenOverlay();
    // The held delay doubles as the mark that the lock is ours, which UncoverScreen checks.
    m_cover = m_subscriptions.Hold(
        m_coroutineController->DelayAction([this] { UncoverScreen(); }, kMostOverlaySeconds));
}

void AdService::UncoverScreen() {
    if (!m_cover) return;    // the lock is somebody else's
    std::exchange(m_cover, nullptr)->End();
    m_screenLocker->UnlockScreenOverlay();
}

// Both callbacks are cleared before onFailed runs, so it can call ShowAd again without losing the
// new ones.
void AdService::Fail() {
    UncoverScreen();
    m_onRewardedSuccess = nullptr;
    if (const auto onFailed = std::exchange(m_onRewardedFailure, nullptr)) onFailed();
}
