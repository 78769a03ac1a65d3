/*
 * Binds Managers20Controller to a screen and passes its TransitionData on under the activity's own
 * name.
 */
#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/chiefs/Managers20Controller.h"

// The hall of chiefs.
class ManagerActivity : public ScreenActivity<Managers20Controller> {
public:
    using TransitionData = Managers20Controller::TransitionData;

private:
    HAS_FIELDS(ManagerActivity);
};
