#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class SlotMachineController;

// The wheel of fortune of an event.
class RocksSlotMachineActivity : public Activity {
public:
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<SlotMachineController> m_slotMachineController;

    HAS_FIELDS(RocksSlotMachineActivity);
};
