/*
 * Acts out an ad network with timers: a load takes 1.5 real seconds, and a shown ad counts down
 * and then raises the events of one watched to its end. The "ads" setting is asked anew at each
 * step, so one word decides where the chain breaks.
 */
#include "services/LocalAdProvider.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "services/Settings.h"

#include <utility>

LocalAdProvider::LocalAdProvider(Services& services)
    : m_coroutineController(services), m_eventNotifierSystem(services), m_settings(services) {}

bool LocalAdProvider::Fails(std::string_view how) const { return (*m_settings)["ads"].TextView() == how; }

void LocalAdProvider::Initialize(std::function<void()> onInitialized) {
    if (!Fails("silent"))
        m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame(std::move(onInitialized)));
}

void LocalAdProvider::LoadRewardedAd() {
    // The exchange both tests and sets the flag, so a second call during a load starts no second
    // timer.
    if (m_isReady || std::exchange(m_isLoading, true)) return;
    m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
        [this] {
            m_isLoading = false;
            m_isReady = !Fails("unloadable");
            m_isReady ? onLoaded.Raise() : onLoadFailed.Raise();
        },
        1.5f));
}

void LocalAdProvider::ShowRewardedAd(std::string_view) {
    m_isReady = false;
    if (Fails("unplayable")) return onDisplayFailed.Raise();
    m_eventNotifierSystem->HandlePaused(true);
    onDisplayed.Raise();
    CountDown(kSeconds);
}

// Raises 5, 4, 3, 2, 1 and 0, a real second apart. After 0 the pause ends before onHidden, so its
// listeners find the game running again.
void LocalAdProvider::CountDown(int secondsLeft) {
    onCountdown.Raise(secondsLeft);
    if (secondsLeft > 0) {
        m_subscriptions.Hold(m_coroutineController->DelayActionRealTime(
            [this, secondsLeft] { CountDown(secondsLeft - 1); }, 1));
        return;
    }
    const AdInfo info{"local", "rewarded", "REWARDED", 0};
    onRewarded.Raise(info);
    onRevenuePaid.Raise(info);
    m_eventNotifierSystem->HandlePaused(false);
    onHidden.Raise();
}
