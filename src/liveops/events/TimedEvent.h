#pragma once

#include "core/DateTime.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class TimeProvider;

// Something that is open only for a while, or under a condition. It is closed, or open under one of its
// handles, perhaps until an end time. Kinds derive from it and say when they open and close;
// TimedEventsController asks them.
class TimedEvent {
public:
    explicit TimedEvent(std::vector<std::string> handles);
    virtual ~TimedEvent() = default;

    bool IsActive() const { return !m_activeHandle.empty(); }
    const std::string& ActiveHandle() const { return m_activeHandle; }    // empty while closed
    std::optional<DateTime> EndTime() const { return m_endTime; }         // UTC
    bool HasHandle(std::string_view handle) const;

    void SetActive(std::string_view handle, std::optional<DateTime> endTime = {});
    void SetNotActive();
    virtual void Purchased() { SetNotActive(); }
    // From the moment it is known until its end.
    virtual TimeSpan LongestDuration() const { return TimeSpan::FromDays(8); }

    // Opens or closes it if it is time. Answers whether its handle changed. What closes opens again at the
    // next update at the earliest.
    bool Update();

protected:
    virtual void TryToStart() {}    // while closed
    virtual void TryToEnd() {}      // while open, and its end hasn't come

    const std::string& Handle(size_t index) const { return m_handles[index]; }

    Injected<TimeProvider> m_timeProvider;

private:
    std::vector<std::string> m_handles;
    std::string m_activeHandle;
    std::optional<DateTime> m_endTime;
};
