#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/liveops/tournament/TournamentController.h"

// The weekly tournament, as a screen.
class TournamentActivity : public ScreenActivity<TournamentController> {
    HAS_FIELDS(TournamentActivity);
};
