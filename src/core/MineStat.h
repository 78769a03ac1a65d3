#pragma once

#include "engine/base/Enum.h"

// What can be upgraded in a mine: ore a second, distance a second of its porter, units the porter carries.
ENUM(MineStat, Undefined, MiningRate, ShippingSpeed, LoadCapacity)
