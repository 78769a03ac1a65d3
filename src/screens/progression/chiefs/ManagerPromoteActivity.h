#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/progression/chiefs/ManagerPromoteController.h"

// One chief, to be promoted: EnterActivity<ManagerPromoteActivity>(ManagerPromoteActivity::For(id)).
class ManagerPromoteActivity : public ScreenActivity<ManagerPromoteController> {
public:
    using TransitionData = ManagerPromoteController::TransitionData;
    static EntranceData For(int managerId);    // whom the player owns

private:
    HAS_FIELDS(ManagerPromoteActivity);
};
