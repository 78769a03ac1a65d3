/*
 * Wraps one cooldown of the CooldownController at a time; m_cooldown is set just while the timer
 * runs. When it runs out, m_wasOver keeps its end until the next Start or Stop. Save stores the
 * end as a moment, not the time left, so hours with the game closed count too.
 */
#include "core/Timer.h"

#include "core/CooldownController.h"
#include "core/SavedTime.h"

#include <utility>

DateTime Timer::EndTime() const {
    if (m_cooldown) return m_cooldown->EndTime();
    return m_wasOver ? *m_wasOver : m_cooldownController->Now();
}
TimeSpan Timer::TimeLeft() const {
    return m_cooldown ? m_cooldownController->TimeLeft(*m_cooldown) : TimeSpan();
}

void Timer::Start(float seconds) {
    Stop();
    const auto end = [this, onOver = m_onOver] {    // its own: who hears of it may end the timer's owner
        // Both fields are settled before onOver runs, so it may start this timer again or destroy
        // it. Nothing may touch the timer after that call.
        m_wasOver = std::exchange(m_cooldown, nullptr)->EndTime();
        onOver();
    };
    m_cooldown = m_cooldownController->CreateCooldown(seconds, end, true);
}

void Timer::Extend(float seconds) {
    if (m_cooldown) m_cooldown->ExtendCooldown(TimeSpan::FromSeconds(seconds));
}

void Timer::Stop() {
    if (m_cooldown) m_cooldown->End();
    m_cooldown = nullptr;
    m_wasOver = std::nullopt;
}

void Timer::Save(Json& node, std::string_view key) const {
    if (m_cooldown) node[key] = SaveTime(m_cooldown->EndTime());
}

bool Timer::Load(const Json& node, std::string_view key, float longest) {
    if (!node.HasNonNull(key)) return false;
    const auto left =
        static_cast<float>((ReadSafeUtc(node[key]) - m_cooldownController->Now()).TotalSeconds());
    // An end that has passed meanwhile doesn't call m_onOver; the caller learns of it by the
    // false.
    if (left <= 0) return false;
    // With an end 100 seconds ahead and a `longest` of 60, it starts with 60.
    Start(std::min(left, longest));
    return true;
}
