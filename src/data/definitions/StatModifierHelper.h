#pragma once

#include "core/ItemType.h"
#include "core/ManagerKinds.h"
#include "core/StatModifier.h"
#include "data/definitions/ConfigStatModType.h"
#include "data/definitions/MapFeature.h"

#include <optional>
#include <string>
#include <string_view>
#include <utility>

// Makes every bonus of the game. Numbers are factors (1.1 for 10 % more, 0.9 for 10 % less) except where a
// chance or a count is added. Factors of prices are kept above zero: no bonus pays for being bought.
class StatModifierHelper {
public:
    // Mines
    static StatModifierPtr AllMinesUnlockCost(float multiplier);
    static StatModifierPtr ConcreteMineUnlockCost(float multiplier, int mineId);
    static StatModifierPtr AllMinesAllStats(float multiplier);    // prices included, like the next two
    static StatModifierPtr MineRangeAllStats(float multiplier, int fromId, int toId);
    static StatModifierPtr ConcreteMineAllStats(float multiplier, int mineId);
    static StatModifierPtr AllMinesConcreteStats(float multiplier, ModifiableStat stat);
    static StatModifierPtr MineRangeConcreteStats(float multiplier, int fromId, int toId,
                                                  ModifiableStat stat);
    static StatModifierPtr ConcreteMineConcreteStat(float multiplier, int mineId, ModifiableStat stat);
    static StatModifierPtr AllMinesUpgradePrice(float multiplier);
    static StatModifierPtr AllMinesUpgradePriceDecreasePerColonyLevel(float multiplier);

    // What items are worth
    static StatModifierPtr ItemValue(float multiplier);
    static StatModifierPtr ItemValue(float multiplier, ItemType type);
    static StatModifierPtr ItemValue(float multiplier, ItemProducerType producer);
    static StatModifierPtr ItemValue(float multiplier, ItemProducerType producer, ItemTier tier);
    static StatModifierPtr ItemValue(float multiplier, ItemProducerType producer1,
                                     ItemProducerType producer2);
    static StatModifierPtr VictoryPoints(float multiplier);
    static StatModifierPtr VictoryPoints(float multiplier, ItemTier tier);
    static StatModifierPtr VictoryPoints(float multiplier, ItemType type);

    // Smelter and crafter
    static StatModifierPtr AllProducersSpeed(float multiplier);
    static StatModifierPtr ProducerSpeed(float multiplier, ItemProducerType producer);
    static StatModifierPtr ProducerSpeed(float multiplier, ItemProducerType producer, ItemTier tier);
    static StatModifierPtr ProducerMaterialDiscount(float multiplier, ItemProducerType producer);
    static StatModifierPtr ProducerDoubleChance(float chanceAdditive, ItemProducerType producer);
    static StatModifierPtr ProducerSlotPrice(float multiplier);
    static StatModifierPtr ProducerSlotPrice(float multiplier, ItemProducerType producer);

    // Progress
    static StatModifierPtr ManagerAllStatBonus(float multiplier);
    static StatModifierPtr ManagerUpgradeValorPrice(float multiplier);
    static StatModifierPtr SkillMaterialPriceDecrese(float multiplier);
    static StatModifierPtr RoverMissionDuration(float multiplier);
    static StatModifierPtr PrestigePointsBonus(float multiplier);
    static StatModifierPtr AllRuneStoneBonus(float multiplier);
    static StatModifierPtr AllRuneStoneUpgradePrice(float multiplier);
    static StatModifierPtr MaxIdleTime(float multiplier);
    static StatModifierPtr ColonizationPriceDecrease(float multiplier);
    static StatModifierPtr ColonizationBonus(float multiplier);
    static StatModifierPtr MarketBonus(float multiplier);

    // Valor, boosts, ore orb
    static StatModifierPtr ValorRateEvent(float multiplier);
    static StatModifierPtr ValorRate(float multiplier);
    static StatModifierPtr ValorCap(float multiplier);
    static StatModifierPtr MineBoostDuration(float multiplier);
    static StatModifierPtr RefineryBoostDuration(float multiplier);
    static StatModifierPtr ConstructorBoostDuration(float multiplier);
    static StatModifierPtr MineBoostStrength(float multiplier);
    static StatModifierPtr RefineryBoostStrength(float multiplier);
    static StatModifierPtr ConstructorBoostStrength(float multiplier);
    static StatModifierPtr AddActiveMineBoostCount(float count);
    static StatModifierPtr OreOrbBonus(float multiplier);
    static StatModifierPtr OreOrbTrippleChance(float chanceAdditive);

    // As data names them. None, and a line in the log, if the name or the number can't be read.
    static StatModifierPtr CreateStatMod(ConfigStatModType type, float value);
    static StatModifierPtr CreateStatMod(std::string_view type, std::string_view value);
    // A chief's bonus. The ids are a tier, an item, a mine "7" or mines "3-7". None if there is no such
    // bonus.
    static StatModifierPtr CreateStatMod(ManagerStat stat, std::string_view objectIds, float multiplier);
    // First and last: "7" is one mine, "3-7" are five. None if it is neither.
    static std::optional<std::pair<int, int>> ParseMineRange(std::string_view ids);

    // Text keys; "" where a bonus has no description.
    static std::string_view GetStatModDescription(ConfigStatModType type);
    static std::string_view GetStatModDescriptionWithVariable(ConfigStatModType type);
    static std::string GetFeatureNameKey(MapFeature feature);
    static std::string GetFeatureDescriptionKey(MapFeature feature);
};
