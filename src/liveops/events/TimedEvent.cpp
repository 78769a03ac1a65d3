/*
 * Keeps whether an event is open in a single string, the active handle, and moves it on by one
 * step with each Update.
 */
#include "liveops/events/TimedEvent.h"

#include "core/TimeProvider.h"
#include "engine/base/Contains.h"

#include <utility>

TimedEvent::TimedEvent(std::vector<std::string> handles) : m_handles(std::move(handles)) {}

bool TimedEvent::HasHandle(std::string_view handle) const { return Contains(m_handles, handle); }

void TimedEvent::SetActive(std::string_view handle, std::optional<DateTime> endTime) {
    m_activeHandle = handle;
    m_endTime = endTime ? std::optional(endTime->ToUtc()) : std::nullopt;
}

void TimedEvent::SetNotActive() {
    m_activeHandle.clear();
    m_endTime.reset();
}

bool TimedEvent::Update() {
    const std::string before = m_activeHandle;
    if (!IsActive())
        TryToStart();
    else if (m_endTime && m_timeProvider->GetRemainingTime(*m_endTime) <= TimeSpan())
        SetNotActive();
    else
        TryToEnd();
    // Comparing handles also reports a step straight from one handle to another. A new end time
    // under the same handle goes unreported.
    return m_activeHandle != before;
}
