#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/skillTree/PermanentTreeController.h"

// The traditions of the tribe, as a screen.
class PermanentTreeActivity : public ScreenActivity<PermanentTreeController> {
    HAS_FIELDS(PermanentTreeActivity);
};
