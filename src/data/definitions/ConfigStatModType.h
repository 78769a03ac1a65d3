#pragma once

#include "engine/base/Enum.h"

// The bonuses that data can name: skills, perks, relics, upgrades for gems.
ENUM(ConfigStatModType, Undefined, IdleTime, MineUnlock, MineUpgrade, MineRate, MineSpeed, MineCargo,
     OreValue, BarValue, ItemValue, SmeltSpeed, SmeltDiscount, SmeltDoubleChance, SmeltSlotValue, CraftSpeed,
     CraftDiscount, CraftDoubleChance, CraftSlotValue, ProductionSlotPrice, VictoryPoints, Managers,
     ManagerUpgrade, EXP, Runes, RunesUpgrade, MineBoostDuration, SmeltBoostDuration, CraftBoostDuration,
     MineBoostStrength, SmeltBoostStrength, CraftBoostStrength, ActiveMineBoostCount, OreOrbBonus,
     OreOrbTrippleChance, ValorCap, ValorGen)
