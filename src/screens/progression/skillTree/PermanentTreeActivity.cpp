#include "screens/progression/skillTree/PermanentTreeActivity.h"

#include "presentation/EntityController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/skillTree/PermanentTreeController.h"

FIELDS(PermanentTreeActivity, Activity)

bool PermanentTreeActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_treeController = m_entityControllerFactory->Create<PermanentTreeController>();
    m_treeController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void PermanentTreeActivity::OnActivityExit(Callback onExited) {
    if (m_treeController) m_treeController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

static const DeveloperCommand kOpen("open PermanentTree", "the traditions",
                                    OpenScreen<PermanentTreeActivity>);
