/*
 * Shows two reward panels, of which one is active at a time. Both toggles lead to Select, and so
 * does the controller when it first shows the view, which makes the milestones the opening choice.
 */
#include "screens/liveops/events/rewards/CampaignRewards.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(CampaignRewardsView, PopupView, required(m_milestoneToggle), required(m_rankedToggle),
       required(m_milestonePanel), required(m_rankedPanel))
FIELDS(CampaignRewardsController, EntityController)

void CampaignRewardsView::WireWidgets() {
    PopupView::WireWidgets();
    m_toggleGroup.Assign(false, {m_milestoneToggle, m_rankedToggle});
    m_milestoneToggle->ResetToggleListener([this](bool isOn) {
        // A toggle going off is ignored, as the one going on does the whole switch.
        if (isOn) Select(false);
    });
    m_rankedToggle->ResetToggleListener([this](bool isOn) {
        if (isOn) Select(true);
    });
}

void CampaignRewardsView::Select(bool isRanked) {
    m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
    m_milestoneToggle->SetToggle(!isRanked);
    m_rankedToggle->SetToggle(isRanked);
    m_milestonePanel->SetActive(!isRanked);
    m_rankedPanel->SetActive(isRanked);
}

static const DeveloperCommand kOpenCampaignRewards("open CampaignRewards", "what an event can pay",
                                                   OpenScreen<CampaignRewardsController>);
