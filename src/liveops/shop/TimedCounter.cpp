/*
 * Gates claims by a count and a running pause together, and carries both through a save under keys
 * that the caller picks.
 */
#include "liveops/shop/TimedCounter.h"

#include "core/DataRow.h"

TimedCounter::TimedCounter(int maxCount, float pauseSeconds)
    : m_maxCount(maxCount), m_pauseSeconds(pauseSeconds) {}

bool TimedCounter::Increment() {
    if (!Incrementable()) return false;
    ++m_count;
    m_pause.Start(m_pauseSeconds);
    return true;
}

void TimedCounter::Reset(bool stopPause) {
    m_count = 0;
    if (stopPause) m_pause.Stop();
}

void TimedCounter::Save(Json& node, std::string_view pauseKey, std::string_view countKey) const {
    m_pause.Save(node, pauseKey);
    node[countKey] = m_count;
}

// A count above the present maximum is taken as it is; MaxReached compares with >=, so it still
// refuses.
void TimedCounter::Load(const DataRow& node, std::string_view pauseKey, std::string_view countKey) {
    m_pause.Load(node.GetJson(), pauseKey, m_pauseSeconds);
    m_count = node.Int(countKey);
}
