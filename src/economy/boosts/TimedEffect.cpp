#include "economy/boosts/TimedEffect.h"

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
    if (!IsActive()) Start(seconds);
}

void TimedEffect::Start(float seconds) {
    m_timer.Start(seconds);
    OnStarted();
}

void TimedEffect::ForceStop() {
    if (!m_timer.IsRunning()) return;
    m_timer.Stop();
    Stop();
}

void TimedEffect::Stop() {
    OnStopped();
    onActiveStateChanged.Raise(false);
}
