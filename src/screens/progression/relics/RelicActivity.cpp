/*
 * Registers the relic screen's fields and a developer command that opens it.
 */
#include "screens/progression/relics/RelicActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(RelicActivity, Activity)

static const DeveloperCommand kOpenRelics("open Relics", "the shelf of relics", OpenScreen<RelicActivity>);
