#include "screens/progression/relics/RelicActivity.h"

#include "presentation/EntityController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/relics/RelicController.h"

FIELDS(RelicActivity, Activity)

bool RelicActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_relicController = m_entityControllerFactory->Create<RelicController>();
    m_relicController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void RelicActivity::OnActivityExit(Callback onExited) {
    m_relicController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

static const DeveloperCommand kOpen("open Relics", "the shelf of relics", OpenScreen<RelicActivity>);
