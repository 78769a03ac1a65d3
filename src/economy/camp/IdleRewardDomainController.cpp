/*
 * Adds up the time the player was away and, when asked, runs it through the simulation in one go.
 * Boosts that ended during the absence are kept beside it with the seconds they still lasted, so
 * that the replay can switch them on and off again. Time and boosts belong together: Reset clears
 * both, and a replay uses up both.
 */
#include "economy/camp/IdleRewardDomainController.h"

#include "core/GameConstants.h"
#include "core/IdleTimeService.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostStatMod.h"
#include "economy/boosts/BoostersDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

void IdleRewardDomainController::Initialize() {
    m_subscriptions.Listen(m_idleTimeService->OnIdleValueUpdated, [this](TimeSpan away) {
        m_timeToSimulate += away;
        m_boostersDC->EndOverdueBoosts();    // the replay counts them until they were over
        onIdleRewardReady.Raise();
    });
}

void IdleRewardDomainController::Reset() {
    m_timeToSimulate = {};
    m_endedBoosts.clear();
}

// Compares all the time collected, not the clamped part, and exactly the minimum isn't enough yet.
bool IdleRewardDomainController::IdleRewardReady() const {
    return m_timeToSimulate.TotalSeconds() > m_gameConstants->MinIdleTimeSeconds;
}

TimeSpan IdleRewardDomainController::TimeToSimulateClamped() const {
    return std::min(m_timeToSimulate, GetMaxSimulationTime());
}

TimeSpan IdleRewardDomainController::GetMaxSimulationTime() const {
    return TimeSpan::FromMinutes(m_statModDC->GetModifiedValue(
        *this, ModifiableStat::IdleTime, static_cast<float>(m_gameConstants->BaseMaxSimulationTimeMinutes)));
}

DateTime IdleRewardDomainController::OwedSince() const {
    // With 30 minutes collected and an absence that began at 12:00, this is 11:30.
    return m_idleTimeService->AwaySince() - m_timeToSimulate;
}

void IdleRewardDomainController::ReplayBoost(BoostStatMod& boost, DateTime playerLeft, DateTime end) {
    // Counted from when the player left: gone at 12:00, with a boost that ended at 12:10, gives
    // 600 seconds.
    const auto seconds = static_cast<float>((end - playerLeft).TotalSeconds());
    if (seconds <= 0) return;    // it was over before
    LogInfo(&boost, "enable boost for {} seconds", seconds);
    m_endedBoosts.emplace_back(&boost, seconds);
}

std::optional<float> IdleRewardDomainController::SecondsToReplay(const BoostStatMod& boost) const {
    const auto found = std::ranges::find(
        m_endedBoosts, &boost, [](const auto& ended) -> const BoostStatMod* { return ended.first; });
    return found == m_endedBoosts.end() ? std::nullopt : std::optional(found->second);
}

void IdleRewardDomainController::DoSimulation() {
    const auto seconds = static_cast<float>(TimeToSimulateClamped().TotalSeconds());
    const auto longest = static_cast<float>(GetMaxSimulationTime().TotalSeconds());
    std::vector<SimulationController::SimulationEvent> events;
    for (const auto& [boost, end] : m_endedBoosts) {
        // A boost that lasted 600 more seconds is registered at 0 and unregistered at 600. The
        // lambdas copy the pointer, as the list they are made from is emptied before they run.
        events.emplace_back(0, [boost = boost] { boost->ForceRegister(); });
        events.emplace_back(end, [boost = boost] { boost->ForceUnregister(); });
    }
    // Follows the reading of time and boosts, which it clears, and precedes the replay, so that
    // the same time can't be owed twice.
    Reset();
    m_simulationController->FastForward(seconds, longest, events);
}

void IdleRewardDomainController::DoSimulationForFirstMine() {
    const std::vector<BoostStatMod*> boosts = m_boostersDC->BoostsOfMines();
    // Boosts of mines are kept out in both forms: those that have ended are dropped from the list,
    // and the others rest during the replay and go on after it.
    std::erase_if(m_endedBoosts, [&](const auto& ended) { return Contains(boosts, ended.first); });
    for (BoostStatMod* boost : boosts) boost->Rest();
    DoSimulation();
    for (BoostStatMod* boost : boosts) boost->GoOn();
}
