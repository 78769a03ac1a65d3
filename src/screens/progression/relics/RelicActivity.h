#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class RelicController;

// The shelf of relics, as a screen.
class RelicActivity : public Activity {
public:
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<RelicController> m_relicController;

    HAS_FIELDS(RelicActivity);
};
