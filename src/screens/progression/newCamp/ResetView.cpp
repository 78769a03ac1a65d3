/*
 * Holds the FIELDS entry of ResetView, with nothing required.
 */
#include "screens/progression/newCamp/ResetView.h"

FIELDS(ResetView, View)
