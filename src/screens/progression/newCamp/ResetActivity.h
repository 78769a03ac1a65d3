#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/newCamp/ResetController.h"

// Moving day: the camp is sold while the tribe walks to the next slope. Enter it behind a fade.
class ResetActivity : public ScreenActivity<ResetController> {
public:
    using TransitionData = ResetController::TransitionData;

private:
    HAS_FIELDS(ResetActivity);
};
