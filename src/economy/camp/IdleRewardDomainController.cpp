#include "economy/camp/IdleRewardDomainController.h"

#include "core/GameConstants.h"
#include "core/IdleTimeService.h"
#include "economy/bonuses/StatModifierDomainController.h"

#include <algorithm>
#include <utility>

void IdleRewardDomainController::Initialize() {
    m_subscriptions.Listen(m_idleTimeService->OnIdleValueUpdated, [this](TimeSpan away) {
        m_timeToSimulate += away;
        onIdleRewardReady.Raise();
    });
}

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

void IdleRewardDomainController::DoSimulation() {
    const auto seconds = static_cast<float>(TimeToSimulateClamped().TotalSeconds());
    const auto longest = static_cast<float>(GetMaxSimulationTime().TotalSeconds());
    std::vector<SimulationEvent> events = std::exchange(m_simulationEvents, {});
    m_timeToSimulate = {};
    m_simulationController->FastForward(seconds, longest, events);
}
