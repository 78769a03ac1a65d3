#include "screens/liveops/events/wheel/RocksSlotMachineActivity.h"

#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/events/wheel/SlotMachineController.h"

FIELDS(RocksSlotMachineActivity, Activity)

bool RocksSlotMachineActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_slotMachineController = m_entityControllerFactory->Create<SlotMachineController>();
    m_slotMachineController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void RocksSlotMachineActivity::OnActivityExit(Callback onExited) {
    if (m_slotMachineController) m_slotMachineController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

static const DeveloperCommand kOpen("open SlotMachine", "the wheel of an event",
                                    OpenScreen<RocksSlotMachineActivity>);
