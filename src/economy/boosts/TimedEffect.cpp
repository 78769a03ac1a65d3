/*
 * Ties an effect to a timer: starting, extending and ending go through here, and subclasses hook
 * in with OnStarted and OnStopped.
 */
#include "economy/boosts/TimedEffect.h"

#include <algorithm>

void TimedEffect::ActivateBoost(float seconds) {
    if (IsActiveForever()) {
        onActiveStateChanged.Raise(true);
    } else if (m_timer.IsRunning()) {
        m_timer.Extend(seconds);
    } else {
        Start(seconds);
        onActiveStateChanged.Raise(true);
    }
}

void TimedEffect::RestoreBoost(float seconds) {
    if (!IsActive()) return Start(seconds);
    // Tops up to the saved time instead of adding it: 600 saved with 400 left extends by 200.
    const float missing = seconds - static_cast<float>(TimeLeft().TotalSeconds());
    if (missing > 0) m_timer.Extend(missing);
}

void TimedEffect::Start(float seconds) {
    m_timer.Start(seconds);
    OnStarted();
}

void TimedEffect::ForceStop() {
    if (!m_timer.IsRunning()) return;
    // Read before the timer stops, so that an end already past is still known below.
    const DateTime end = m_timer.EndTime();
    m_timer.Stop();
    Stop(std::min(end, m_timer.EndTime()));    // one that doesn't run ends now
}

void TimedEffect::Stop(DateTime end) {
    OnStopped(end);
    onActiveStateChanged.Raise(false);
}
