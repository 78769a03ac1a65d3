#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class IntroController;

// The gate of the camp. Nothing leads here: it stands ready as a way into the game.
class IntroActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {};

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;
    EntranceData GetActivityEntranceData() const override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<IntroController> m_introController;

    HAS_FIELDS(IntroActivity);
};
