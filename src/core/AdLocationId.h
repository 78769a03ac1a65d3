#pragma once

#include "engine/base/Enum.h"

// Where in the game an ad is offered.
ENUM(AdLocationId, MineBoost, InstantCoins, InstantGems, InstantValor, Lootbox, OrcBooster, ProductionBooster,
     DoubleIdle, Roulette, AdBoostCraft, AdBoostValorCraft, AdBoostSmelt, AdBoostConstructor, SpinToken,
     Interstitial)
