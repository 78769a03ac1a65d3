#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class CooldownController;
class GameState;
class TimeProvider;
class TimedEvent;

// Owns everything that is open only for a while, and looks at it every few seconds. The rest of the game asks
// by handle. A handle that nobody owns is closed.
class TimedEventsController {
public:
    TimedEventsController();
    ~TimedEventsController();
    void Initialize();    // before anything is added

    void AddTimedEvent(std::unique_ptr<TimedEvent> timedEvent);    // for good; may open at once

    // Closed to the player until the server has told the time.
    bool IsActive(std::string_view handle) const;
    // Whether it is open at all. What opens and closes by another event asks this: a server that answers late
    // is no reason to end an offer.
    bool IsOpen(std::string_view handle) const { return FindActive(handle); }

    // Of what is open under the handle; the server's time doesn't matter to them.
    std::optional<DateTime> GetEndTime(std::string_view handle) const;    // UTC
    // Zero from its end on: the calendar notices that some seconds later.
    std::optional<TimeSpan> GetTimeLeft(std::string_view handle) const;

    // Whether an end that was saved can be true. One that lies further ahead than its event is known belongs
    // to a clock that was wrong, now or then: whoever saved it passes it over, and keeps it until it can be.
    bool CanEndAt(std::string_view handle, DateTime end) const;

    // Nothing happens if its event is open already, under whatever handle. Without an end time it lasts until
    // its own rule or somebody ends it.
    void ForceStart(std::string_view handle, std::optional<DateTime> endTime = {});
    void ForceStop(std::string_view handle);
    void Deactivate(std::string_view handle);    // it was bought

    void DebugAddTimeSpanToEventEndDate(std::string_view handle, TimeSpan span);    // developers only

    // For saving: handles with their end times.
    using ActiveEvents = OrderedMap<std::string, std::optional<DateTime>>;
    ActiveEvents GetActiveEvents() const;
    // Raises nothing. What can't end then is closed: the calendar opens it again when it is time.
    void OverrideActiveEvents(const ActiveEvents& activeTimedEvents);

    Event<> onTimedEventStateChanged;

private:
    TimedEvent* FindActive(std::string_view handle) const;
    TimedEvent* FindOwner(std::string_view handle) const;
    void UpdateTimedEvents();
    void HandleServerTimeSynced();

    Injected<CooldownController> m_cooldownController;
    Injected<TimeProvider> m_timeProvider;
    Injected<GameState> m_gameState;
    std::vector<std::unique_ptr<TimedEvent>> m_timedEvents;
    Subscriptions m_subscriptions;
};
