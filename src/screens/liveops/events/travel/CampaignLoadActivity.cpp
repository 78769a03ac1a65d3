#include "screens/liveops/events/travel/CampaignLoadActivity.h"

#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/events/travel/CampaignLoadController.h"

FIELDS(CampaignLoadActivity, Activity)

bool CampaignLoadActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    const auto where = std::dynamic_pointer_cast<const TransitionData>(data);
    if (!where) return false;
    m_loadController = m_entityControllerFactory->Create<CampaignLoadController>();
    m_loadController->Initialize(*where);
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void CampaignLoadActivity::OnActivityExit(Callback onExited) {
    if (m_loadController) m_loadController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

static const DeveloperCommand kTravel(
    "travel", "to the camp of an event, or back to the main one", [](Services& game, CampaignType type) {
        auto where = std::make_shared<CampaignLoadActivity::TransitionData>();
        where->campaignType = type;
        game.Get<ViewTransitionController>().EnterActivity<CampaignLoadActivity>(std::move(where));
    });
