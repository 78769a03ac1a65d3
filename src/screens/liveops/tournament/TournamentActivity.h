#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class EntityControllerFactory;
class TournamentController;

// The weekly tournament, as a screen.
class TournamentActivity : public Activity {
public:
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<TournamentController> m_tournamentController;

    HAS_FIELDS(TournamentActivity);
};
