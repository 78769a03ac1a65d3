#pragma once

#include "engine/base/Enum.h"

// The buttons of the home screen that lead somewhere else.
ENUM(HomeButton, Settings, Chat, RateUs, Season, Event, Tournament, Rover, Runes, Reset, Managers, Shop)
