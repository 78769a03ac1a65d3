#include "economy/boosts/TimedEffect.h"

TimeSpan TimedEffect::TimeLeft() const {
    return m_cooldown ? m_cooldownController->TimeLeft(*m_cooldown) : TimeSpan();
}

void TimedEffect::ActivateBoost(float seconds) {
    if (IsActiveForever()) {
        onActiveStateChanged.Raise(true);
    } else if (m_cooldown) {
        m_cooldown->ExtendCooldown(TimeSpan::FromSeconds(seconds));
    } else {
        Start(seconds);
        onActiveStateChanged.Raise(true);
    }
}

void TimedEffect::RestoreBoost(float seconds) {
    if (!IsActive()) Start(seconds);
}

void TimedEffect::Start(float seconds) {
    m_cooldown = m_timer.Hold(m_cooldownController->CreateCooldown(
        seconds, [this] { Stop(); }, true));
    OnStarted();
}

void TimedEffect::ForceStop() {
    if (!m_cooldown) return;
    m_cooldownController->CancelCooldown(m_cooldown);
    Stop();
}

void TimedEffect::DropTimer() {
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
}

void TimedEffect::Stop() {
    m_cooldown = nullptr;
    OnStopped();
    onActiveStateChanged.Raise(false);
}
