#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/liveops/events/wheel/SlotMachineController.h"

// The wheel of fortune of an event.
class RocksSlotMachineActivity : public ScreenActivity<SlotMachineController> {
    HAS_FIELDS(RocksSlotMachineActivity);
};
