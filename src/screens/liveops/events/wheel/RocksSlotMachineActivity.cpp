/*
 * Registers the fields of the wheel's activity and a developer command that opens its screen.
 */
#include "screens/liveops/events/wheel/RocksSlotMachineActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(RocksSlotMachineActivity, Activity)

static const DeveloperCommand kOpenSlotMachine("open SlotMachine", "the wheel of an event",
                                               OpenScreen<RocksSlotMachineActivity>);
