/*
 * Moves one clock on and feeds the registered listeners, from the frame update as well as from
 * replays. All of them go through Step, which advances the time before it calls anybody, so a
 * callback sees the uptime at the end of its step.
 */
#include "core/SimulationController.h"

#include "core/EventNotifierSystem.h"
#include "core/GameConstants.h"
#include "engine/base/Clock.h"
#include "engine/base/Contains.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <limits>

namespace {
// Nobody waits for the replay of a time that has no end.
int StepsIn(float quotient, float (*round)(float)) {
    // Keeps the cast within the range of an int; infinity and NaN give no steps at all.
    constexpr float kMost = 1e9f;
    return std::isfinite(quotient) ? static_cast<int>(round(std::clamp(quotient, 0.f, kMost))) : 0;
}
}    // namespace

void SimulationController::SimulationEvent::Invoke() {
    // The flag is set before the action runs, so an action that comes back to its own event
    // doesn't run again.
    if (std::exchange(m_invoked, true)) return;
    if (m_eventAction) m_eventAction();
}

void SimulationController::Initialize() {
    m_currentTime = TimeSpan();
    // Earlier registrations are dropped, so owners have to register after this call.
    m_simulationListeners.clear();
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated,
                           [this](float deltaTime) { UpdateTime(deltaTime); });
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused,
                           [this](bool paused) { m_frameTime->SetScale(paused ? 0 : 1); });
}

void SimulationController::RegisterListener(SimulationListener& listener) {
    assert(!m_isFeeding);
    if (!Contains(m_simulationListeners, &listener)) m_simulationListeners.push_back(&listener);
}

void SimulationController::UnregisterListener(SimulationListener& listener) {
    assert(!m_isFeeding);
    std::erase(m_simulationListeners, &listener);
}

void SimulationController::FastForward(float seconds, float maxSeconds, std::span<SimulationEvent> events) {
    OnFastForwardSimulationStateChanged.Raise(true);
    // The smallest float above 0: the comparison is strict, so this fires the events of second 0
    // before the first step.
    InvokeSimulationEvents(std::numeric_limits<float>::denorm_min(), events);

    const float step = m_gameConstants->SimulationStepSeconds;
    // Rounds down: 5 seconds in steps of 2 make two steps, where FastForwardUnclamped makes three.
    for (int i = 0, count = StepsIn(seconds / step, std::floor); i < count; ++i) {
        const float elapsed = static_cast<float>(i) * step;
        Step(step, [&](const SimulationListener& listener) {
            // The start of the step counts: a share of 0.5 of 7 seconds feeds the steps that start
            // at 0 and 2, not the one at 4.
            return listener.maxIdleTimeScale * maxSeconds > elapsed;
        });
        InvokeSimulationEvents(elapsed, events);
    }

    InvokeSimulationEvents(std::numeric_limits<float>::infinity(), events);
    OnFastForwardSimulationStateChanged.Raise(false);
}

void SimulationController::FastForwardUnclamped(float seconds) {
    const float step = m_gameConstants->SimulationStepSeconds;
    for (int i = 0, count = StepsIn(seconds / step, std::ceil); i < count; ++i) UpdateTime(step);
}

void SimulationController::UpdateTime(float deltaTime) {
    Step(deltaTime, [](const SimulationListener&) { return true; });
}

template <class Filter>
void SimulationController::Step(float seconds, Filter isFed) {
    m_currentTime += TimeSpan::FromSeconds(seconds);
    // A change of the list would invalidate the loop's iterators; the asserts in RegisterListener
    // and UnregisterListener look at this flag.
    m_isFeeding = true;
    for (SimulationListener* listener : m_simulationListeners)
        if (isFed(*listener)) listener->callback(m_currentTime, seconds);
    m_isFeeding = false;
}

void SimulationController::InvokeSimulationEvents(float time, std::span<SimulationEvent> events) {
    for (SimulationEvent& event : events)
        if (event.Seconds() < time) event.Invoke();
}
