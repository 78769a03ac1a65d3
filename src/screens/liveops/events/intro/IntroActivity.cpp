#include "screens/liveops/events/intro/IntroActivity.h"

#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/events/intro/IntroController.h"

FIELDS(IntroActivity, Activity)

bool IntroActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_introController = m_entityControllerFactory->Create<IntroController>();
    m_introController->Initialize(std::dynamic_pointer_cast<const TransitionData>(data));
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void IntroActivity::OnActivityExit(Callback onExited) {
    if (m_introController) m_introController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

EntranceData IntroActivity::GetActivityEntranceData() const {
    return m_introController ? m_introController->GetActivityEntranceData() : nullptr;
}

static const DeveloperCommand kOpen("open Intro", "the gate of the camp", OpenScreen<IntroActivity>);
