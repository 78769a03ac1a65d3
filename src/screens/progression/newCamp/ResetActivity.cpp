/*
 * Holds the FIELDS entry that ResetActivity needs, with nothing required.
 */
#include "screens/progression/newCamp/ResetActivity.h"

FIELDS(ResetActivity, Activity)
