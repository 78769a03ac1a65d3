#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class ResetController;

// Moving day: the camp is sold while the tribe walks to the next slope. Enter it behind a fade.
class ResetActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        bool premiumReset = false;      // gems for twice the EXP
        bool joinTournament = false;    // with the new camp
    };

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<ResetController> m_resetController;

    HAS_FIELDS(ResetActivity);
};
