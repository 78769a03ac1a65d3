#pragma once

#include "engine/base/Enum.h"

// Main is the player's own camp, the others are events.
ENUM(CampaignType, Undefined, Main, Desert, Rocks, Cliffs)
