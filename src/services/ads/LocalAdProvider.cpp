/*
 * Plays the part of an ad network with timers: a load takes 1.5 seconds, a show counts down, and
 * the results go out through the AdProvider events. Each format has its own loading and ready
 * flags; a load that works fills the slot and Show empties it.
 */
#include "services/ads/LocalAdProvider.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "services/Settings.h"

#include <utility>

bool LocalAdProvider::Fails(std::string_view how) const { return (*m_settings)["ads"].TextView() == how; }

void LocalAdProvider::Initialize(std::function<void()> onInitialized) {
    if (!Fails("silent"))
        m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame(std::move(onInitialized)));
}

void LocalAdProvider::Load(AdFormat format) {
    const auto slot = static_cast<size_t>(format);
    // With an ad ready the exchange is never reached, so the loading flag isn't left set with no
    // timer to clear it.
    if (m_isReady[slot] || std::exchange(m_isLoading[slot], true)) return;
    m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
        [this, format, slot] {
            m_isLoading[slot] = false;
            m_isReady[slot] = !Fails("unloadable");
            (m_isReady[slot] ? onLoaded : onLoadFailed).Raise(format);
        },
        1.5f));
}

void LocalAdProvider::Show(AdFormat format, std::string_view) {
    // Emptied before the events, because AdService calls Load from its handlers and a full slot
    // would refuse it.
    m_isReady[static_cast<size_t>(format)] = false;
    if (Fails("unplayable")) return onDisplayFailed.Raise(format);
    m_eventNotifierSystem->HandleFilm(true);
    onDisplayed.Raise(format);
    CountDown(format, kSeconds);
}

// Runs six times for one ad, with 5 down to 0, one real second apart.
void LocalAdProvider::CountDown(AdFormat format, int secondsLeft) {
    onCountdown.Raise(secondsLeft);
    if (secondsLeft > 0) {
        m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
            [this, format, secondsLeft] { CountDown(format, secondsLeft - 1); }, 1));
        return;
    }
    const bool isRewarded = format == AdFormat::Rewarded;
    const AdInfo info{"local", isRewarded ? "rewarded" : "interstitial", isRewarded ? "REWARDED" : "INTER",
                      0};
    if (isRewarded) onRewarded.Raise(info);
    onRevenuePaid.Raise(format, info);
    m_eventNotifierSystem->HandleFilm(false);
    onHidden.Raise(format);
}
