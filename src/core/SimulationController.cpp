#include "core/SimulationController.h"

#include "core/EventNotifierSystem.h"
#include "core/GameConstants.h"
#include "engine/base/Clock.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <limits>

namespace {
constexpr float kForEver = std::numeric_limits<float>::infinity();
}

void SimulationController::SimulationEvent::Invoke() {
    if (std::exchange(m_invoked, true)) return;
    if (m_eventAction) m_eventAction();
}

SimulationController::SimulationController(Services& services)
    : m_eventNotifierSystem(services), m_frameTime(services), m_gameConstants(services) {}

void SimulationController::Initialize() {
    m_currentTime = TimeSpan();
    m_simulationListeners.clear();
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated,
                           [this](float deltaTime) { UpdateTime(deltaTime); });
    m_subscriptions.Listen(m_eventNotifierSystem->onApplicationPaused,
                           [this](bool paused) { m_frameTime->SetScale(paused ? 0 : 1); });
}

void SimulationController::RegisterListener(SimulationListener& listener) {
    assert(!m_isFeeding);
    if (std::ranges::find(m_simulationListeners, &listener) == m_simulationListeners.end())
        m_simulationListeners.push_back(&listener);
}

void SimulationController::UnregisterListener(SimulationListener& listener) {
    assert(!m_isFeeding);
    std::erase(m_simulationListeners, &listener);
}

void SimulationController::FastForward(float seconds, float maxSeconds, std::span<SimulationEvent> events) {
    OnFastForwardSimulationStateChanged.Raise(true);
    InvokeSimulationEvents(std::numeric_limits<float>::denorm_min(), events);

    const float step = m_gameConstants->SimulationStepSeconds;
    const float stepCount = std::floor(seconds / step);
    if (std::isfinite(stepCount)) {
        float elapsed = 0;
        for (float i = 0; i < stepCount; ++i, elapsed += step) {
            Feed(step, elapsed, maxSeconds);
            InvokeSimulationEvents(elapsed, events);
        }
    }

    InvokeSimulationEvents(kForEver, events);
    OnFastForwardSimulationStateChanged.Raise(false);
}

void SimulationController::FastForwardUnclamped(float seconds) {
    const float step = m_gameConstants->SimulationStepSeconds;
    const float stepCount = seconds / step;
    for (float i = 0; i < stepCount; ++i) UpdateTime(step);
}

void SimulationController::UpdateTime(float deltaTime) { Feed(deltaTime, 0, kForEver); }

void SimulationController::UpdateCurrentTime(float seconds) {
    m_currentTime += TimeSpan::FromSeconds(seconds);
}

// In a replay only those whose share of the longest time away isn't used up.
void SimulationController::Feed(float deltaTime, float elapsed, float maxSeconds) {
    UpdateCurrentTime(deltaTime);
    m_isFeeding = true;
    for (SimulationListener* listener : m_simulationListeners)
        if (maxSeconds == kForEver || listener->maxIdleTimeScale * maxSeconds > elapsed)
            listener->callback(m_currentTime, deltaTime);
    m_isFeeding = false;
}

void SimulationController::InvokeSimulationEvents(float time, std::span<SimulationEvent> events) {
    for (SimulationEvent& event : events)
        if (event.Seconds() < time) event.Invoke();
}
