#pragma once

#include "engine/base/Enum.h"

// What a skill can open in the camp.
ENUM(MapFeature, Undefined, Shrine, Autosell, Boosters, MarketInsight, MarketAccelerator,
     MarketBetterChances1, MarketBetterChances2, MarketBetterChances3, MarketMoreBonuses1, MarketMoreBonuses2,
     MarketMoreBonuses3, ShowOreStockInreaseIcon, BeaconReset)
