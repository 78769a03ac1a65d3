/*
 * Registers the intro activity's fields and a developer command that opens it.
 */
#include "screens/liveops/events/intro/IntroActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(IntroActivity, Activity)

static const DeveloperCommand kOpenIntro("open Intro", "the gate of the camp", OpenScreen<IntroActivity>);
