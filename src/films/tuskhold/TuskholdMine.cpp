/*
 * Makes both points required, because miners read them without a check.
 */
#include "films/tuskhold/TuskholdMine.h"

FIELDS(TuskholdMine, Component, required(minerPoint), required(centerPoint))
