#pragma once

#include "core/Currency.h"
#include "core/DateTime.h"
#include "core/StatTarget.h"
#include "engine/base/Services.h"

#include <optional>
#include <vector>

class Random;
class StatModifierDomainController;
class TimeProvider;

struct ExpeditionReward {
    Currency reward;
    float probability = 0;
};

class ExpeditionDefinition : public StatTargetOf<ExpeditionDefinition> {
public:
    int id = 0;
    TimeSpan baseDuration;    // before bonuses
    std::vector<ExpeditionReward> rewards;
};

struct ExpeditionTeam {
    int seed = 0;                                         // drawn anew at every start
    std::optional<ExpeditionDefinition> expeditionDef;    // none while it rests
    DateTime endTime;                                     // UTC

    bool InProgress() const { return expeditionDef.has_value(); }
};

// Teams that go on short expeditions. The feature is locked for everybody: nothing is paid or saved.
class RoverDomainController {
public:
    static constexpr int availableTeamsCount = 2;

    void Initialize();

    const std::vector<ExpeditionTeam>& Teams() const { return m_teams; }
    std::vector<ExpeditionDefinition> GetExpeditionDefs();    // with rewards drawn anew
    TimeSpan GetMissionDuration(const ExpeditionDefinition& expedition) const;
    // Nothing if the team can't go.
    void StartExpedition(int teamIndex, const ExpeditionDefinition& expedition);
    bool HasEnded(const ExpeditionTeam& team) const;    // or ends within a second
    void ClaimReward(int teamIndex);                    // the team may rest

private:
    std::vector<ExpeditionReward> GetRewards(int count, float hours);
    int DrawSeed();

    Injected<StatModifierDomainController> m_statModDC;
    Injected<TimeProvider> m_timeProvider;
    Injected<Random> m_random;
    std::vector<ExpeditionTeam> m_teams;
};
