#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/liveops/events/intro/IntroController.h"

// The gate of the camp. Nothing leads here: it stands ready as a way into the game.
class IntroActivity : public ScreenActivity<IntroController> {
    HAS_FIELDS(IntroActivity);
};
