/*
 * Switches a card between resting, away and back, using only whether there is a timer and whether
 * the reward is ready. The card for a kind of expedition reuses this and adds its duration.
 */
#include "screens/economy/expeditions/ExpeditionTeamComponent.h"

#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/economy/expeditions/ExpeditionRenderData.h"

FIELDS(ExpeditionTeamComponent, Component, required(m_infoContainer), required(startButton),
       required(m_slider), required(m_timer), required(claimButton))
FIELDS(RoverMissionComponent, ExpeditionTeamComponent, required(m_durationLabel))

void ExpeditionTeamComponent::Initialize(const ExpeditionRenderData& data) {
    // A team that is back still has its timer function, so the timer alone can't tell "away" from
    // "back".
    const bool isAway = data.timerFunc && !data.rewardReady;
    m_infoContainer->SetActive(!data.timerFunc);
    m_slider->GetObject().SetActive(isAway);
    m_slider->SetValue(data.progress);
    m_timer->Initialize(data.timerFunc);
    claimButton->GetObject().SetActive(data.rewardReady);
}

void ExpeditionTeamComponent::SetListener(const std::function<void()>& onClick) {
    // Both buttons do the same, so the listener has to find out from the team's state what a tap
    // means.
    for (BaseButton* button : {startButton, claimButton}) button->ResetListener(onClick);
}

// Hides the base method and doesn't override it: a call through a base pointer would leave the
// duration label unset.
void RoverMissionComponent::Initialize(const ExpeditionRenderData& data) {
    m_durationLabel->SetText(data.duration);
    ExpeditionTeamComponent::Initialize(data);
}
