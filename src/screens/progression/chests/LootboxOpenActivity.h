#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/chests/LootboxOpenController.h"

// Shows what was in chests. Entered by the LootboxOpener alone, which hands it out.
class LootboxOpenActivity : public ScreenActivity<LootboxOpenController> {
public:
    using TransitionData = LootboxOpenController::TransitionData;

private:
    HAS_FIELDS(LootboxOpenActivity);
};
