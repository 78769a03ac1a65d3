#pragma once

#include "core/Timer.h"
#include "engine/base/Event.h"

class DataRow;

// Something that can be claimed a few times, with a pause after each.
class TimedCounter {
public:
    TimedCounter(int maxCount, float pauseSeconds);

    int Count() const { return m_count; }
    int MaxCount() const { return m_maxCount; }
    bool MaxReached() const { return m_count >= m_maxCount; }
    bool OnCooldown() const { return m_pause.IsRunning(); }
    bool Incrementable() const { return !MaxReached() && !OnCooldown(); }
    TimeSpan TimeLeft() const { return m_pause.TimeLeft(); }

    bool Increment();    // false if it isn't time, or was the last one
    void Reset(bool stopPause);

    // The pause alone while it runs, and the count always.
    void Save(Json& node, std::string_view pauseKey, std::string_view countKey) const;
    void Load(const DataRow& node, std::string_view pauseKey, std::string_view countKey);

    Event<> onCooldownEnd;

private:
    int m_count = 0;
    const int m_maxCount;
    const float m_pauseSeconds;
    Timer m_pause{[this] { onCooldownEnd.Raise(); }};
};
