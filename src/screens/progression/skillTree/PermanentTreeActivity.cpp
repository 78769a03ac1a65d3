/*
 * Gives the permanent tree a screen activity and defines a static developer command that opens it.
 */
#include "screens/progression/skillTree/PermanentTreeActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(PermanentTreeActivity, Activity)

static const DeveloperCommand kOpenPermanentTree("open PermanentTree", "the traditions",
                                                 OpenScreen<PermanentTreeActivity>);
