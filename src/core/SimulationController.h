#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <span>
#include <vector>

class EventNotifierSystem;
class FrameTime;
class GameConstants;

// Something that produces while time passes: a member of its owner, registered with the simulation clock.
struct SimulationListener {
    // The uptime after the step, and the length of the step in seconds.
    std::function<void(TimeSpan currentTime, float deltaSeconds)> callback;
    // The share of the longest time away for which a replay feeds this listener.
    float maxIdleTimeScale = 1;
};

// The clock of the economy. Each frame it feeds every listener with the time that has passed; when the player
// comes back, it replays the time away in steps of two seconds. It stands still while the game is paused.
class SimulationController {
public:
    // Something that happens once, after so many seconds of a replay: a boost that ran out, for instance.
    class SimulationEvent {
    public:
        SimulationEvent(float seconds, std::function<void()> action)
            : m_seconds(seconds), m_eventAction(std::move(action)) {}
        float Seconds() const { return m_seconds; }
        bool Invoked() const { return m_invoked; }
        void Invoke();    // only the first call counts

    private:
        float m_seconds;
        std::function<void()> m_eventAction;    // may be empty
        bool m_invoked = false;
    };

    void Initialize();

    // Fed in the order of registration. A listener must not be registered or removed inside a callback.
    void RegisterListener(SimulationListener& listener);
    void UnregisterListener(SimulationListener& listener);

    TimeSpan CurrentTime() const { return m_currentTime; }    // simulated uptime, kept in the profile
    void SetUptime(TimeSpan uptime) { m_currentTime = uptime; }

    // Replays time away. A listener is fed while the elapsed time is below its share of maxSeconds; events
    // fire at their second, those beyond the end after the last step. Who queues events takes them out of the
    // queue first: their actions may queue new ones.
    void FastForward(float seconds, float maxSeconds, std::span<SimulationEvent> events = {});
    // Feeds everybody, whatever their share, and fires no events.
    void FastForwardUnclamped(float seconds);

    Event<bool> OnFastForwardSimulationStateChanged;    // true before a replay, false after it

private:
    void UpdateTime(float deltaTime);
    template <class Filter>
    void Step(float seconds, Filter isFed);
    static void InvokeSimulationEvents(float time, std::span<SimulationEvent> events);

    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<FrameTime> m_frameTime;
    Injected<GameConstants> m_gameConstants;

    TimeSpan m_currentTime;
    std::vector<SimulationListener*> m_simulationListeners;
    bool m_isFeeding = false;

    Subscriptions m_subscriptions;
};
