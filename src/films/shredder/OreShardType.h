#pragma once

#include "engine/base/Enum.h"

ENUM(OreShardType, BASIC, PREMIUM, GREEN)    // no saw cuts green ore
