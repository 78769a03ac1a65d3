/*
 * Describes teams and kinds of expedition in one and the same struct. Both lists keep the domain's
 * order, so an index in them is also the index there. For a team under way, the progress is fixed
 * at the time of the call, while the timer text keeps counting.
 */
#include "screens/economy/expeditions/ExpeditionRenderData.h"

#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "economy/expeditions/RoverDomainController.h"

std::vector<ExpeditionRenderData> ExpeditionRenderData::Factory::CreateTeams() const {
    std::vector<ExpeditionRenderData> teams;
    for (const ExpeditionTeam& team : m_roverDC->Teams()) teams.push_back(Create(team));
    return teams;
}

std::vector<ExpeditionRenderData> ExpeditionRenderData::Factory::CreateKinds() const {
    std::vector<ExpeditionRenderData> kinds;
    // A kind has just its duration; with no timer it looks like a team at rest.
    for (const ExpeditionDefinition& kind : m_roverDC->GetExpeditionDefs())
        kinds.push_back({.duration = m_numberFormatUtil->Format(m_roverDC->GetMissionDuration(kind))});
    return kinds;
}

ExpeditionRenderData ExpeditionRenderData::Factory::Create(const ExpeditionTeam& team) const {
    // A resting team gets the defaults, and leaving here also keeps expeditionDef from being read
    // for it.
    if (!team.InProgress()) return {};
    const TimeSpan duration = m_roverDC->GetMissionDuration(*team.expeditionDef);
    const TimeSpan left = m_timeProvider->GetRemainingTime(team.endTime);
    // With 2 of 8 hours left, progress is 1 - 0.25 = 0.75. The timer copies the end time, so it
    // doesn't depend on the team object, but it does need the formatter and the clock to stay
    // alive.
    return {.duration = m_numberFormatUtil->Format(duration),
            .rewardReady = m_roverDC->HasEnded(team),
            .progress = 1 - static_cast<float>(left.TotalSeconds() / duration.TotalSeconds()),
            .timerFunc = [format = m_numberFormatUtil.get(), time = m_timeProvider.get(),
                          end = team.endTime] { return format->Format(time->GetRemainingTime(end)); }};
}
