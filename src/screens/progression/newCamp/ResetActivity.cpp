#include "screens/progression/newCamp/ResetActivity.h"

#include "presentation/EntityController.h"
#include "screens/progression/newCamp/ResetController.h"

FIELDS(ResetActivity, Activity)

bool ResetActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_resetController = m_entityControllerFactory->Create<ResetController>();
    const auto sale = std::dynamic_pointer_cast<const TransitionData>(data);
    m_resetController->Initialize(sale ? *sale : TransitionData());
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void ResetActivity::OnActivityExit(Callback onExited) {
    m_resetController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}
