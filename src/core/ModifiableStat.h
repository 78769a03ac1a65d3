#pragma once

#include "engine/base/Enum.h"

// Everything that a bonus can change.
ENUM(ModifiableStat, Undefined, ItemValue, MineUnlockCost, MineMiningRate, MineShippingSpeed,
     MineLoadCapacity, ColonizationDiscount, ColonyLevel, MineUpgradePrice, DebrisValue, ProductionSpeed,
     ProductionDoubleChance, ProductionMaterialDiscount, ProductionSlotPrice, ManagerStatModsMultiplier,
     ManagerValorUpgradePrice, SkillMaterialCost, RoverRewardChance, ExpeditionDuration,
     GalaxyPrestigePointsValue, IdleTime, ColonizationMaterialCost, ColonizationBonus, MarketBonus,
     CampaignVictoryPoints, ValorGenerationRateEvent, ValorGenerationRate, ValorGenerationCap,
     BoosterDuration, BoosterStrength, MineBoostCount, MineBoostStack, RoomBonus, RoomUpgradePrice,
     PermanentSkillCost, OreOrbBonus, OreOrbTrippleChance)
