#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class PermanentTreeController;

// The traditions of the tribe, as a screen.
class PermanentTreeActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {};

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<PermanentTreeController> m_treeController;

    HAS_FIELDS(PermanentTreeActivity);
};
