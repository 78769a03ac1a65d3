#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/relics/RelicController.h"

// The shelf of relics, as a screen.
class RelicActivity : public ScreenActivity<RelicController> {
    HAS_FIELDS(RelicActivity);
};
