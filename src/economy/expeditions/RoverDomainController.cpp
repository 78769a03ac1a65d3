/*
 * Offers expeditions with random rewards, sends teams on them and tells when they are back. Each
 * call of GetExpeditionDefs draws new rewards, so StartExpedition has to be given the very
 * definition that the player chose; the team keeps it until ClaimReward frees the team. Initialize
 * must run before teams are used, as it creates them.
 */
#include "economy/expeditions/RoverDomainController.h"

#include "core/Random.h"
#include "core/TimeProvider.h"
#include "economy/bonuses/StatModifierDomainController.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int kTeams = 3;

struct Kind {
    int seconds;
    float rewardHours;
};
constexpr Kind kExpeditions[] = {{5, 0.5f}, {7, 1}, {10, 2}, {15, 6}, {17, 10}};

struct BaseReward {
    CurrencyType type;
    float anHour;
};
constexpr BaseReward kBaseRewards[] = {{CurrencyType::Premium, 6},
                                       {CurrencyType::ValorToken, 10},
                                       {CurrencyType::OrcBooster, 2},
                                       {CurrencyType::RefineryBooster, 2},
                                       {CurrencyType::ProductionBooster, 2}};
}    // namespace

int RoverDomainController::DrawSeed() { return m_random->Next(99999); }

void RoverDomainController::Initialize() {
    m_teams.assign(kTeams, {});
    for (ExpeditionTeam& team : m_teams) team.seed = DrawSeed();
}

std::vector<ExpeditionDefinition> RoverDomainController::GetExpeditionDefs() {
    std::vector<ExpeditionDefinition> expeditions;
    for (const Kind& kind : kExpeditions) {
        ExpeditionDefinition& expedition = expeditions.emplace_back();
        // The new entry is already counted, so the first id is 0 and each id is the row in
        // kExpeditions.
        expedition.id = static_cast<int>(expeditions.size()) - 1;
        expedition.baseDuration = TimeSpan::FromSeconds(kind.seconds);
        expedition.rewards = GetRewards(2, kind.rewardHours);
    }
    return expeditions;
}

// The less likely, the larger.
std::vector<ExpeditionReward> RoverDomainController::GetRewards(int count, float hours) {
    std::vector<ExpeditionReward> rewards;
    while (static_cast<int>(rewards.size()) < count) {
        // Each draw is independent of the last, so both rewards may be of the same type.
        const BaseReward& base = kBaseRewards[m_random->Next(static_cast<int>(std::size(kBaseRewards)))];
        const float probability = m_random->Range(0.1f, 1);
        // Two hours of Premium at 6 an hour, with a probability of 0.5, make 24. As the
        // probability starts at 0.1, a reward grows to about ten times its base at most.
        const float amount = std::max(std::nearbyint(base.anHour * hours / probability), 1.0f);
        rewards.push_back({{base.type, static_cast<double>(amount)}, probability});
    }
    return rewards;
}

TimeSpan RoverDomainController::GetMissionDuration(const ExpeditionDefinition& expedition) const {
    return TimeSpan::FromSeconds(
        m_statModDC->GetModifiedValue(expedition, ModifiableStat::ExpeditionDuration,
                                      static_cast<float>(expedition.baseDuration.TotalSeconds())));
}

void RoverDomainController::StartExpedition(int teamIndex, const ExpeditionDefinition& expedition) {
    // A team that doesn't exist, isn't available or is already under way is passed over silently.
    // The available teams must not outnumber kTeams, which is the size of the list.
    if (teamIndex < 0 || teamIndex >= availableTeamsCount || m_teams[teamIndex].InProgress()) return;
    // The end is fixed now, with the bonuses of this moment: later changes to them don't touch an
    // expedition that is under way.
    m_teams[teamIndex] = {DrawSeed(), expedition,
                          m_timeProvider->ClientUTCTime() + GetMissionDuration(expedition)};
}

bool RoverDomainController::HasEnded(const ExpeditionTeam& team) const {
    // Less than a second left counts as over.
    return team.InProgress() && m_timeProvider->GetRemainingTime(team.endTime).TotalSeconds() < 1;
}

void RoverDomainController::ClaimReward(int teamIndex) {
    // Checks against all teams, not just the available ones, so a team that is out can still be
    // freed if fewer are available by then.
    if (teamIndex < 0 || teamIndex >= kTeams || !HasEnded(m_teams[teamIndex])) return;
    m_teams[teamIndex].expeditionDef.reset();
}
