#pragma once

#include "core/CooldownController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>

// Something that can be claimed a few times, with a pause after each.
class TimedCounter {
public:
    TimedCounter(int maxCount, float cooldownSeconds);

    int Count() const { return m_count; }
    int MaxCount() const { return m_maxCount; }
    bool MaxReached() const { return m_count >= m_maxCount; }
    bool OnCooldown() const { return m_cooldown != nullptr; }
    bool Incrementable() const { return !MaxReached() && !OnCooldown(); }
    DateTime CooldownEndTime() const { return m_cooldown ? m_cooldown->EndTime() : DateTime(); }    // UTC
    TimeSpan TimeLeft() const;    // of the pause

    bool Increment();                   // false if it isn't time, or was the last one
    void SetCooldown(float seconds);    // a pause that runs already stays as it is
    void SetCounter(int count) { m_count = count; }
    void Reset(bool stopCooldown);

    Event<> onCooldownEnd;

private:
    Injected<CooldownController> m_cooldownController;
    int m_count = 0;
    int m_maxCount;
    float m_cooldownTime;
    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_cooldown;    // during a pause
};
