#include "liveops/shop/TimedCounter.h"

#include <algorithm>

TimedCounter::TimedCounter(int maxCount, float cooldownSeconds)
    : m_maxCount(maxCount), m_cooldownTime(cooldownSeconds) {}

TimeSpan TimedCounter::TimeLeft() const {
    return m_cooldown ? m_cooldownController->TimeLeft(*m_cooldown) : TimeSpan();
}

bool TimedCounter::Increment() {
    if (!Incrementable()) return false;
    ++m_count;
    SetCooldown(m_cooldownTime);
    return true;
}

void TimedCounter::SetCooldown(float seconds) {
    if (m_cooldown) return;
    const auto expire = [this] {
        m_cooldown = nullptr;
        onCooldownEnd.Raise();
    };
    m_cooldown = m_subscriptions.Hold(
        m_cooldownController->CreateCooldown(std::min(seconds, m_cooldownTime), expire, true));
}

void TimedCounter::Reset(bool stopCooldown) {
    m_count = 0;
    if (!stopCooldown) return;
    m_cooldownController->CancelCooldown(m_cooldown);
    m_cooldown = nullptr;
}
