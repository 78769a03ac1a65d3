#pragma once

#include "core/SimulationController.h"
#include "core/StatTarget.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <vector>

class GameConstants;
class IdleTimeService;
class StatModifierDomainController;

// Turns the time away into production: collects it, and replays it when the player is welcomed back, two
// hours at most unless bonuses allow more.
class IdleRewardDomainController : public StatTargetOf<IdleRewardDomainController> {
public:
    using SimulationEvent = SimulationController::SimulationEvent;

    void Initialize();

    bool IdleRewardReady() const;
    TimeSpan TimeToSimulateRaw() const { return m_timeToSimulate; }
    TimeSpan TimeToSimulateClamped() const;
    TimeSpan GetMaxSimulationTime() const;

    // Something that happened while the player was away, so many seconds after they had left.
    void RegisterSimulationEvent(SimulationEvent event) { m_simulationEvents.push_back(std::move(event)); }
    void DoSimulation();

    Event<> onIdleRewardReady;    // more time has been collected

private:
    Injected<IdleTimeService> m_idleTimeService;
    Injected<SimulationController> m_simulationController;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<GameConstants> m_gameConstants;

    TimeSpan m_timeToSimulate;
    std::vector<SimulationEvent> m_simulationEvents;    // for the next replay
    Subscriptions m_subscriptions;
};
