#pragma once

#include "engine/base/Enum.h"

// The places of the main menu. Staff and Shop open nothing.
ENUM(MainMenuToggleType, Tasks, Depot, Refine, Craft, Staff, Relics, Shop, Skills)
