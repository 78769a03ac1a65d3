#pragma once

#include "engine/base/Enum.h"

// What a chief improves. MineSpeed is the mining rate.
ENUM(ManagerStat, Undefined, OreSellPrice, BarSellPrice, ItemSellPrice, SmeltSpeed, CraftSpeed, MineSpeed,
     MineCargo, AllMinesUpgradePrice, AllMinesUnlockPrice, ValorRateEvent, ItemTypeSellPrice)

ENUM(ManagerType, Undefined, Master, Trader)

ENUM(ManagerRarity, Undefined, Common, Rare)
