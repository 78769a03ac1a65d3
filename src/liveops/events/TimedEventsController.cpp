/*
 * Keeps the list of events up to date and answers questions about them by handle. The cooldown, a
 * loaded game and the synced server time each lead to UpdateTimedEvents, which lets the events
 * open or close themselves and raises onTimedEventStateChanged for each that did. Questions about
 * the present go through FindActive, while starting, restoring and checking an end go through
 * FindOwner, which also finds closed events.
 */
#include "liveops/events/TimedEventsController.h"

#include "core/CooldownController.h"
#include "core/TimeProvider.h"
#include "economy/camp/GameState.h"
#include "liveops/events/TimedEvent.h"

#include <algorithm>
#include <utility>

namespace {
constexpr float kSecondsBetweenLooks = 4;

template <class Test>
TimedEvent* FindFirst(const std::vector<std::unique_ptr<TimedEvent>>& events, Test test) {
    const auto found =
        std::find_if(events.begin(), events.end(), [&](const auto& each) { return test(*each); });
    return found == events.end() ? nullptr : found->get();
}
}    // namespace

// Defined here, where TimedEvent is a complete type: the list of unique_ptr has to be able to
// delete its events.
TimedEventsController::TimedEventsController() = default;
TimedEventsController::~TimedEventsController() = default;

void TimedEventsController::Initialize() {
    m_subscriptions.Hold(m_cooldownController->CreateCooldown(
        kSecondsBetweenLooks, [this] { UpdateTimedEvents(); }, false));
    m_subscriptions.Listen(m_gameState->onGameStateLoaded, [this] { UpdateTimedEvents(); });
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, [this] { HandleServerTimeSynced(); });
}

void TimedEventsController::AddTimedEvent(std::unique_ptr<TimedEvent> timedEvent) {
    TimedEvent& added = *m_timedEvents.emplace_back(std::move(timedEvent));
    if (added.Update()) onTimedEventStateChanged.Raise();
}

// An event that is open under another of its handles isn't found. While a weekly event is only
// announced, its first handle counts as closed.
TimedEvent* TimedEventsController::FindActive(std::string_view handle) const {
    return FindFirst(m_timedEvents, [&](const TimedEvent& event) {
        return event.IsActive() && event.ActiveHandle() == handle;
    });
}

TimedEvent* TimedEventsController::FindOwner(std::string_view handle) const {
    return FindFirst(m_timedEvents, [&](const TimedEvent& event) { return event.HasHandle(handle); });
}

bool TimedEventsController::IsActive(std::string_view handle) const {
    return m_timeProvider->IsServerTimeSynced() && FindActive(handle);
}

std::optional<DateTime> TimedEventsController::GetEndTime(std::string_view handle) const {
    const TimedEvent* event = FindActive(handle);
    // None has two meanings: the handle is closed, or it is open without an end. IsOpen tells them
    // apart.
    return event ? event->EndTime() : std::nullopt;
}

std::optional<TimeSpan> TimedEventsController::GetTimeLeft(std::string_view handle) const {
    const std::optional<DateTime> endTime = GetEndTime(handle);
    if (!endTime) return std::nullopt;
    return std::max(m_timeProvider->GetRemainingTime(*endTime), TimeSpan());
}

bool TimedEventsController::CanEndAt(std::string_view handle, DateTime end) const {
    const TimedEvent* event = FindOwner(handle);
    // An offer known for 25 hours at most can end in 20 hours but not in 30. An end that has
    // passed is accepted too, and the next Update closes the event.
    return event && m_timeProvider->GetRemainingTime(end) <= event->LongestDuration();
}

void TimedEventsController::ForceStart(std::string_view handle, std::optional<DateTime> endTime) {
    TimedEvent* event = FindOwner(handle);
    if (!event || event->IsActive()) return;
    event->SetActive(handle, endTime);
    onTimedEventStateChanged.Raise();
}

void TimedEventsController::ForceStop(std::string_view handle) {
    TimedEvent* event = FindActive(handle);
    if (!event) return;
    event->SetNotActive();
    onTimedEventStateChanged.Raise();
}

void TimedEventsController::Deactivate(std::string_view handle) {
    TimedEvent* event = FindActive(handle);
    if (!event) return;
    event->Purchased();
    // The follower may be another event than the one bought, so all get their turn. The answers
    // can be ignored, as the change is raised below anyway.
    for (const auto& each : m_timedEvents) each->Update();    // what follows on a purchase opens at once
    onTimedEventStateChanged.Raise();
}

void TimedEventsController::DebugAddTimeSpanToEventEndDate(std::string_view handle, TimeSpan span) {
    TimedEvent* event = FindActive(handle);
    if (event && event->EndTime()) event->SetActive(handle, *event->EndTime() + span);
}

void TimedEventsController::UpdateTimedEvents() {
    for (const auto& event : m_timedEvents) {
        if (!event->Update()) continue;
        // Update takes one step at a time. A weekly event announced until 17:00 closes in the
        // first call and opens under its first handle in this one, and listeners hear of both
        // once.
        if (!event->IsActive()) event->Update();    // what was announced begins at once
        onTimedEventStateChanged.Raise();
    }
}

void TimedEventsController::HandleServerTimeSynced() {
    // Handing the events their own state back isn't idle: it runs each end time through CanEndAt
    // again, now with the server's time.
    OverrideActiveEvents(GetActiveEvents());    // they were opened by another clock
    UpdateTimedEvents();
    onTimedEventStateChanged.Raise();    // what was open all along is open to the player only now
}

TimedEventsController::ActiveEvents TimedEventsController::GetActiveEvents() const {
    ActiveEvents active;
    for (const auto& event : m_timedEvents)
        if (event->IsActive()) active[event->ActiveHandle()] = event->EndTime();
    return active;
}

void TimedEventsController::OverrideActiveEvents(const ActiveEvents& activeTimedEvents) {
    // Closing all of them first means that whatever the list lacks, or CanEndAt refuses, stays
    // closed.
    for (const auto& event : m_timedEvents) event->SetNotActive();
    for (const auto& [handle, endTime] : activeTimedEvents) {
        TimedEvent* event = FindOwner(handle);
        if (event && (!endTime || CanEndAt(handle, *endTime))) event->SetActive(handle, endTime);
    }
}
