#pragma once

#include "core/SimulationController.h"
#include "core/StatTarget.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <optional>
#include <utility>
#include <vector>

class BoostStatMod;
class BoostersDomainController;
class GameConstants;
class IdleTimeService;
class StatModifierDomainController;

// Turns the time away into production: collects it, and replays it when the player is welcomed back, two
// hours at most unless bonuses allow more.
class IdleRewardDomainController : public StatTargetOf<IdleRewardDomainController> {
public:
    void Initialize();
    void Reset();    // another camp: what this one is owed stands in its saved game

    bool IdleRewardReady() const;
    TimeSpan TimeToSimulateRaw() const { return m_timeToSimulate; }
    TimeSpan TimeToSimulateClamped() const;
    TimeSpan GetMaxSimulationTime() const;
    DateTime OwedSince() const;    // the time until now, or until the player is back; now if nothing is owed

    // A boost that ended after the player had left: the replay counts it until then.
    void ReplayBoost(BoostStatMod& boost, DateTime playerLeft, DateTime end);
    std::optional<float> SecondsToReplay(const BoostStatMod& boost) const;    // none if it isn't owed any
    void DoSimulation();
    // The same for a camp that was empty until now: what makes mines faster had nothing to do there.
    void DoSimulationForFirstMine();

    Event<> onIdleRewardReady;    // more time has been collected

private:
    Injected<BoostersDomainController> m_boostersDC;
    Injected<IdleTimeService> m_idleTimeService;
    Injected<SimulationController> m_simulationController;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<GameConstants> m_gameConstants;

    TimeSpan m_timeToSimulate;
    std::vector<std::pair<BoostStatMod*, float>> m_endedBoosts;    // for the next replay
    Subscriptions m_subscriptions;
};
