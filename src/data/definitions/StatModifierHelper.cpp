/*
 * Turns factors, chances and counts into new shared StatModifier objects, each with a condition
 * saying what it applies to. The named makers pick a target class and a stat and pass them to
 * Make, MakeForAll or MakeGlobal. Data reaches them in two ways: a ConfigStatModType, given as
 * enum or text, picks a row of kBonusKinds, while a ManagerStat goes through a switch that reads
 * the ids as a tier, an item or mines. Input that can't be read gives a null pointer, so callers
 * have to test the result. Nothing changeable is shared, so the calls may come in any order.
 */
#include "data/definitions/StatModifierHelper.h"

#include "economy/mines/Mine.h"
#include "economy/production/ItemProducer.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"

#include <algorithm>
#include <cctype>
#include <charconv>

// What only bonuses are made for so far, or what is described elsewhere: the kind is all that counts here.
class BoostConstructor;
class BoostOrc;
class BoostOrcCollection;
class BoostRefinery;
class ColonizationTask;
class ExpeditionDefinition;
class IdleRewardDomainController;
class Manager20;
class PrestigeRewardCalculator;
class Room;
class Skill;
class SomeColonizationModifiableClass;
class SomeMarketModifiableClass;

namespace {
using Stat = ModifiableStat;

// A price factor of 0 or -0.5 is raised to this, which leaves one percent of the price.
constexpr float kLeastPriceFactor = 0.01f;

// Make and MakeForAll ask this before they apply the least factor. A new price stat has to be
// added to the list, or its factor can reach zero. The material discount is listed too, because it
// is given as a factor on what production uses up.
bool IsPrice(Stat stat) {
    constexpr Stat kPrices[] = {Stat::MineUnlockCost,           Stat::MineUpgradePrice,
                                Stat::ProductionSlotPrice,      Stat::ManagerValorUpgradePrice,
                                Stat::SkillMaterialCost,        Stat::RoomUpgradePrice,
                                Stat::ColonizationMaterialCost, Stat::ProductionMaterialDiscount};
    return Contains(kPrices, stat);
}

// Picks single objects of kind T. If it is empty, Make puts no matchFunc into the condition.
template <class T>
using Chooses = std::function<bool(const T&)>;

// The general maker, for kinds whose class is known here. The data is taken by value, so raising a
// price factor doesn't touch the caller's copy.
template <class T>
StatModifierPtr Make(std::optional<Stat> stat, StatModifierData data, Chooses<T> chooses = nullptr,
                     std::string label = {}) {
    // The stat is tested first because it may be empty, and reading an empty optional is
    // undefined. A factor of 0.9 stays as it is, 0.001 becomes 0.01.
    if (stat && IsPrice(*stat)) data.multiplier = std::max(data.multiplier, kLeastPriceFactor);
    auto modifier = std::make_shared<StatModifier>();
    modifier->statModData = data;
    // Designated initializers have to follow the order in which the condition declares its
    // members, so a reordering there has to be repeated here.
    modifier->condition = {.target = KeyOf<T>(),
                           .matchFunc = nullptr,
                           .modifiedStat = stat,
                           .label = std::move(label),
                           .targetName = TypeName<T>()};
    // Wrapping an empty function would still give a matchFunc that is set, and calling it would
    // throw std::bad_function_call.
    if (chooses)
        modifier->condition.matchFunc = [chooses = std::move(chooses)](const StatTarget& target) {
            // The cast is unchecked: whoever evaluates the condition has to compare the target's
            // key with KeyOf<T>() before calling this.
            return chooses(static_cast<const T&>(target));
        };
    return modifier;
}

// Of a kind that isn't chosen from, its class may be unknown here.
template <class T>
StatModifierPtr MakeForAll(Stat stat, StatModifierData data) {
    // The steps of Make are repeated instead of calling it, since Make<T> also compiles the cast
    // from StatTarget to T, which needs the full class. The price floor has to stay the same in
    // both.
    if (IsPrice(stat)) data.multiplier = std::max(data.multiplier, kLeastPriceFactor);
    auto modifier = std::make_shared<StatModifier>();
    modifier->statModData = data;
    modifier->condition = {.target = KeyOf<T>(),
                           .matchFunc = nullptr,
                           .modifiedStat = stat,
                           .label = {},
                           .targetName = TypeName<T>()};
    return modifier;
}

// Sets a stat but no target kind. There is no price floor here: the stats passed in this file, of
// valor and the ore orb, aren't on the list of IsPrice.
StatModifierPtr MakeGlobal(Stat stat, StatModifierData data) {
    auto modifier = std::make_shared<StatModifier>();
    modifier->statModData = data;
    modifier->condition.modifiedStat = stat;
    return modifier;
}

// Both ends belong to the range: 3 and 7 take five ids, and equal ends take a single mine. The
// ends are captured by value because the modifier outlives this call.
Chooses<Mine> MinesFrom(int from, int to) {
    return [from, to](const Mine& mine) { return mine.Id() >= from && mine.Id() <= to; };
}

// Captures the producer by value, as the function is kept in the modifier after this one has
// returned.
Chooses<ItemRecipe> RecipesOf(ItemProducerType producer) {
    return [producer](const ItemRecipe& recipe) { return recipe.producerType == producer; };
}

Chooses<ItemDefinition> ItemsOf(ItemProducerType producer) {
    return [producer](const ItemDefinition& item) { return item.itemProducer == producer; };
}

// "3-7" becomes a range, while "7" is parsed to the pair 7 and 7 and becomes a bonus of one mine.
// Text that can't be read gives null without a line in the log.
StatModifierPtr BonusOfMines(std::string_view ids, float multiplier, Stat stat) {
    const auto mines = StatModifierHelper::ParseMineRange(ids);
    if (!mines) return nullptr;
    const auto [from, to] = *mines;
    return from == to ? StatModifierHelper::ConcreteMineConcreteStat(multiplier, from, stat)
                      : StatModifierHelper::MineRangeConcreteStats(multiplier, from, to, stat);
}

// Calls make only if the name is a tier, whatever its case; otherwise the result is null and
// nothing is logged.
template <class Maker>
StatModifierPtr WithTier(std::string_view name, Maker make) {
    const std::optional<ItemTier> tier = EnumFromNameIgnoringCase<ItemTier>(name);
    return tier ? make(*tier) : nullptr;
}

// One row of the table below. The maker is a plain function pointer, so a lambda in a row must not
// capture anything; a producer or stat it needs is written into its body. The views point to
// string literals, which last as long as the program.
struct BonusKind {
    StatModifierPtr (*make)(float value);
    std::string_view description;
    std::string_view descriptionWithVariable;
};

using H = StatModifierHelper;
// Bonuses speak of smelter and crafter where the enum has Refinery and Constructor.
constexpr ItemProducerType kMine = ItemProducerType::Mine, kSmelter = ItemProducerType::Refinery,
                           kCrafter = ItemProducerType::Constructor;

// In the order of ConfigStatModType.
constexpr BonusKind kBonusKinds[] = {
    {nullptr, "", ""},
    {H::MaxIdleTime, "#MOD_IDLE_TIME", ""},
    {H::AllMinesUnlockCost, "#MOD_MINE_UNLOCK", ""},
    {H::AllMinesUpgradePrice, "#MOD_MINE_UPGRADE", ""},
    {[](float v) { return H::AllMinesConcreteStats(v, Stat::MineMiningRate); }, "#MOD_MINE_RATE",
     "#SKILL_STATMOD_MINERATE_DESC"},
    {[](float v) { return H::AllMinesConcreteStats(v, Stat::MineShippingSpeed); }, "#MOD_MINE_SPEED",
     "#SKILL_STATMOD_MINESPEED_DESC"},
    {[](float v) { return H::AllMinesConcreteStats(v, Stat::MineLoadCapacity); }, "#MOD_MINE_CARGO",
     "#SKILL_STATMOD_MINECARGO_DESC"},
    {[](float v) { return H::ItemValue(v, kMine); }, "#MOD_ORE_VALUE", "#SKILL_STATMOD_OREVALUE_DESC"},
    {[](float v) { return H::ItemValue(v, kSmelter); }, "#MOD_BAR_VALUE", "#SKILL_STATMOD_BARVALUE_DESC"},
    {[](float v) { return H::ItemValue(v, kCrafter); }, "#MOD_ITEM_VALUE", "#SKILL_STATMOD_ITEMVALUE_DESC"},
    {[](float v) { return H::ProducerSpeed(v, kSmelter); }, "#MOD_SMELT_SPEED",
     "#SKILL_STATMOD_SMELTSPEED_DESC"},
    {[](float v) { return H::ProducerMaterialDiscount(v, kSmelter); }, "#MOD_SMELT_DISCOUNT",
     "#SKILL_STATMOD_SMELTDISCOUNT_DESC"},
    {[](float v) { return H::ProducerDoubleChance(v, kSmelter); }, "",
     "#SKILL_STATMOD_SMELTDOUBLECHANCE_DESC"},
    {[](float v) { return H::ProducerSlotPrice(v, kSmelter); }, "#MOD_SMELT_SLOT_VALUE", ""},
    {[](float v) { return H::ProducerSpeed(v, kCrafter); }, "#MOD_CRAFT_SPEED",
     "#SKILL_STATMOD_CRAFTSPEED_DESC"},
    {[](float v) { return H::ProducerMaterialDiscount(v, kCrafter); }, "#MOD_CRAFT_DISCOUNT",
     "#SKILL_STATMOD_CRAFTDISCOUNT_DESC"},
    {[](float v) { return H::ProducerDoubleChance(v, kCrafter); }, "", ""},
    {[](float v) { return H::ProducerSlotPrice(v, kCrafter); }, "#MOD_CRAFT_SLOT_VALUE", ""},
    {H::ProducerSlotPrice, "", ""},
    {H::VictoryPoints, "", ""},
    {H::ManagerAllStatBonus, "#MOD_MANAGERS_BONUS", "#SKILL_STATMOD_MANAGERS_DESC"},
    {H::ManagerUpgradeValorPrice, "#MOD_MANAGER_UPGRADE", ""},
    {H::PrestigePointsBonus, "#MOD_EXP", "#SKILL_STATMOD_EXP_DESC"},
    {H::AllRuneStoneBonus, "#MOD_RUNES_BONUS", ""},
    {H::AllRuneStoneUpgradePrice, "#MOD_RUNES_UPGRADE", ""},
    {H::MineBoostDuration, "#MOD_MINE_BOOST_DURATION", ""},
    {H::RefineryBoostDuration, "#MOD_SMELT_BOOST_DURATION", ""},
    {H::ConstructorBoostDuration, "#MOD_CRAFT_BOOST_DURATION", ""},
    {H::MineBoostStrength, "#MOD_MINE_BOOST_STRENGTH", "#SKILL_STATMOD_MINEBOOSTSTRENGTH_DESC"},
    {H::RefineryBoostStrength, "#MOD_SMELT_BOOST_STRENGTH", "#SKILL_STATMOD_SMELTBOOSTSTRENGTH_DESC"},
    {H::ConstructorBoostStrength, "#MOD_CRAFT_BOOST_STRENGTH", "#SKILL_STATMOD_CRAFTBOOSTSTRENGTH_DESC"},
    {H::AddActiveMineBoostCount, "", "#SKILL_STATMOD_ACTIVEMINEBOOSTCOUNT_DESC"},
    {H::OreOrbBonus, "", ""},
    {H::OreOrbTrippleChance, "", ""},
    {H::ValorCap, "#MOD_VALOR_CAP", "#SKILL_STATMOD_VALORCAP_DESC"},
    {H::ValorRate, "#MOD_VALOR_GENERATION", "#SKILL_STATMOD_VALORGEN_DESC"},
};
// Stops the build when the enum gains a value without a row. It compares only the counts, so two
// swapped rows would go unnoticed: a new row has to stand at the same position as its enum value.
static_assert(std::size(kBonusKinds) == EnumCount<ConfigStatModType>());

// A number outside the table, even a negative one that turns into a huge size_t, falls back to row
// 0, which has no maker and empty texts. Callers therefore need no range check of their own.
const BonusKind& KindOf(ConfigStatModType type) {
    const auto index = static_cast<size_t>(type);
    return kBonusKinds[index < std::size(kBonusKinds) ? index : 0];
}

// Builds a text key from the enum name in capitals: a feature called Abc with the ending "_NAME"
// gives "#SKILL_FEATURE_ABC_NAME".
std::string FeatureKey(MapFeature feature, std::string_view ending) {
    const auto number = static_cast<size_t>(feature);
    // Value 0 and numbers past the last feature get an empty key. The test counts on the features
    // being numbered from 0 without gaps.
    if (number < 1 || number >= EnumCount<MapFeature>()) return "";
    std::string name = EnumName(feature);
    // The character is taken as unsigned because std::toupper is undefined for negative values
    // other than EOF.
    std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::toupper(c); });
    return "#SKILL_FEATURE_" + name + std::string(ending);
}

constexpr const StatModifierHelper* kHelper = nullptr;    // for the log, which only wants the name
}    // namespace

// Unlocking targets MineDefinition, while upgrade prices and rates target Mine, so the conditions
// carry different keys. The bare braces fill the first member of StatModifierData, which makes the
// order of its members matter here and below.
StatModifierPtr H::AllMinesUnlockCost(float multiplier) {
    return Make<MineDefinition>(Stat::MineUnlockCost, {multiplier});
}
// MinesFrom can't be used, as it chooses among Mine objects and not among definitions.
StatModifierPtr H::ConcreteMineUnlockCost(float multiplier, int mineId) {
    return Make<MineDefinition>(Stat::MineUnlockCost, {multiplier},
                                [mineId](const MineDefinition& mine) { return mine.id == mineId; });
}
// The empty braces in first place are an optional without a value, so the condition names no stat.
StatModifierPtr H::AllMinesAllStats(float multiplier) { return Make<Mine>({}, {multiplier}); }
StatModifierPtr H::MineRangeAllStats(float multiplier, int fromId, int toId) {
    return Make<Mine>({}, {multiplier}, MinesFrom(fromId, toId));
}
StatModifierPtr H::ConcreteMineAllStats(float multiplier, int mineId) {
    return Make<Mine>({}, {multiplier}, MinesFrom(mineId, mineId));
}
StatModifierPtr H::AllMinesConcreteStats(float multiplier, Stat stat) {
    return Make<Mine>(stat, {multiplier});
}
StatModifierPtr H::MineRangeConcreteStats(float multiplier, int fromId, int toId, Stat stat) {
    return Make<Mine>(stat, {multiplier}, MinesFrom(fromId, toId));
}
// A range with both ends at the same id, so single mines and ranges share one test.
StatModifierPtr H::ConcreteMineConcreteStat(float multiplier, int mineId, Stat stat) {
    return Make<Mine>(stat, {multiplier}, MinesFrom(mineId, mineId));
}
StatModifierPtr H::AllMinesUpgradePrice(float multiplier) {
    return Make<Mine>(Stat::MineUpgradePrice, {multiplier});
}
// Differs from AllMinesUpgradePrice only in naming ColonyLevel as the scaler. The price floor is
// applied to the factor as given here.
StatModifierPtr H::AllMinesUpgradePriceDecreasePerColonyLevel(float multiplier) {
    return Make<Mine>(Stat::MineUpgradePrice, {.multiplier = multiplier, .scalerStat = Stat::ColonyLevel});
}

StatModifierPtr H::ItemValue(float multiplier) { return Make<ItemDefinition>(Stat::ItemValue, {multiplier}); }
StatModifierPtr H::ItemValue(float multiplier, ItemType type) {
    return Make<ItemDefinition>(Stat::ItemValue, {multiplier},
                                [type](const ItemDefinition& item) { return item.type == type; });
}
// The producer's name goes into the label, since the function alone can't show what it chooses.
StatModifierPtr H::ItemValue(float multiplier, ItemProducerType producer) {
    return Make<ItemDefinition>(Stat::ItemValue, {multiplier}, ItemsOf(producer), EnumName(producer));
}
// Producer and tier must both fit. The label names only the producer, so bonuses for different
// tiers of one producer carry the same label.
StatModifierPtr H::ItemValue(float multiplier, ItemProducerType producer, ItemTier tier) {
    return Make<ItemDefinition>(
        Stat::ItemValue, {multiplier},
        [=](const ItemDefinition& item) { return item.itemProducer == producer && item.tier == tier; },
        EnumName(producer));
}
// Either producer will do. The label joins both names with a bar, as in "Mine|Refinery".
StatModifierPtr H::ItemValue(float multiplier, ItemProducerType producer1, ItemProducerType producer2) {
    return Make<ItemDefinition>(
        Stat::ItemValue, {multiplier},
        [=](const ItemDefinition& item) {
            return item.itemProducer == producer1 || item.itemProducer == producer2;
        },
        EnumName(producer1) + "|" + EnumName(producer2));
}
StatModifierPtr H::VictoryPoints(float multiplier) {
    return Make<ItemDefinition>(Stat::CampaignVictoryPoints, {multiplier});
}
// Chooses by tier alone, whichever producer the item comes from.
StatModifierPtr H::VictoryPoints(float multiplier, ItemTier tier) {
    return Make<ItemDefinition>(Stat::CampaignVictoryPoints, {multiplier},
                                [tier](const ItemDefinition& item) { return item.tier == tier; });
}
StatModifierPtr H::VictoryPoints(float multiplier, ItemType type) {
    return Make<ItemDefinition>(Stat::CampaignVictoryPoints, {multiplier},
                                [type](const ItemDefinition& item) { return item.type == type; });
}

StatModifierPtr H::AllProducersSpeed(float multiplier) {
    return Make<ItemRecipe>(Stat::ProductionSpeed, {multiplier});
}
// Speed, material and double chance belong to the recipe, so they target ItemRecipe and can share
// RecipesOf.
StatModifierPtr H::ProducerSpeed(float multiplier, ItemProducerType producer) {
    return Make<ItemRecipe>(Stat::ProductionSpeed, {multiplier}, RecipesOf(producer), EnumName(producer));
}
StatModifierPtr H::ProducerSpeed(float multiplier, ItemProducerType producer, ItemTier tier) {
    return Make<ItemRecipe>(
        Stat::ProductionSpeed, {multiplier},
        [=](const ItemRecipe& recipe) { return recipe.producerType == producer && recipe.itemTier == tier; },
        EnumName(producer));
}
// A factor and not a percentage taken off: 0.9 stands for ten percent less material. As the stat
// counts as a price, 0 is raised to 0.01.
StatModifierPtr H::ProducerMaterialDiscount(float multiplier, ItemProducerType producer) {
    return Make<ItemRecipe>(Stat::ProductionMaterialDiscount, {multiplier}, RecipesOf(producer),
                            EnumName(producer));
}
// The chance goes into the offset, so 0.05 is added and doesn't multiply anything.
StatModifierPtr H::ProducerDoubleChance(float chanceAdditive, ItemProducerType producer) {
    return Make<ItemRecipe>(Stat::ProductionDoubleChance, {.offset = chanceAdditive}, RecipesOf(producer),
                            EnumName(producer));
}
StatModifierPtr H::ProducerSlotPrice(float multiplier) {
    return Make<ItemProducer>(Stat::ProductionSlotPrice, {multiplier});
}
// Slots belong to the producer itself, not to its recipes, hence a test of its own on Type().
StatModifierPtr H::ProducerSlotPrice(float multiplier, ItemProducerType producer) {
    return Make<ItemProducer>(
        Stat::ProductionSlotPrice, {multiplier},
        [producer](const ItemProducer& target) { return target.Type() == producer; }, EnumName(producer));
}

// From here to MarketBonus the target classes are only declared, so MakeForAll is used and single
// objects can't be chosen. To choose among them, include the class and use Make.
StatModifierPtr H::ManagerAllStatBonus(float multiplier) {
    return MakeForAll<Manager20>(Stat::ManagerStatModsMultiplier, {multiplier});
}
StatModifierPtr H::ManagerUpgradeValorPrice(float multiplier) {
    return MakeForAll<Manager20>(Stat::ManagerValorUpgradePrice, {multiplier});
}
StatModifierPtr H::SkillMaterialPriceDecrese(float multiplier) {
    return MakeForAll<Skill>(Stat::SkillMaterialCost, {multiplier});
}
// A duration isn't on the price list, so its factor is passed on unchanged.
StatModifierPtr H::RoverMissionDuration(float multiplier) {
    return MakeForAll<ExpeditionDefinition>(Stat::ExpeditionDuration, {multiplier});
}
StatModifierPtr H::PrestigePointsBonus(float multiplier) {
    return MakeForAll<PrestigeRewardCalculator>(Stat::GalaxyPrestigePointsValue, {multiplier});
}
StatModifierPtr H::AllRuneStoneBonus(float multiplier) {
    return MakeForAll<Room>(Stat::RoomBonus, {multiplier});
}
StatModifierPtr H::AllRuneStoneUpgradePrice(float multiplier) {
    return MakeForAll<Room>(Stat::RoomUpgradePrice, {multiplier});
}
StatModifierPtr H::MaxIdleTime(float multiplier) {
    return MakeForAll<IdleRewardDomainController>(Stat::IdleTime, {multiplier});
}
StatModifierPtr H::ColonizationPriceDecrease(float multiplier) {
    return MakeForAll<ColonizationTask>(Stat::ColonizationMaterialCost, {multiplier});
}
// The class serves only to give the condition its key and name; nothing is called on it here.
StatModifierPtr H::ColonizationBonus(float multiplier) {
    return MakeForAll<SomeColonizationModifiableClass>(Stat::ColonizationBonus, {multiplier});
}
StatModifierPtr H::MarketBonus(float multiplier) {
    return MakeForAll<SomeMarketModifiableClass>(Stat::MarketBonus, {multiplier});
}

// The event rate is a stat of its own, apart from the one ValorRate names.
StatModifierPtr H::ValorRateEvent(float multiplier) {
    return MakeGlobal(Stat::ValorGenerationRateEvent, {multiplier});
}
StatModifierPtr H::ValorRate(float multiplier) { return MakeGlobal(Stat::ValorGenerationRate, {multiplier}); }
StatModifierPtr H::ValorCap(float multiplier) { return MakeGlobal(Stat::ValorGenerationCap, {multiplier}); }
// The three boost durations share one stat and are told apart by their target class alone; the
// strengths below work the same way.
StatModifierPtr H::MineBoostDuration(float multiplier) {
    return MakeForAll<BoostOrc>(Stat::BoosterDuration, {multiplier});
}
StatModifierPtr H::RefineryBoostDuration(float multiplier) {
    return MakeForAll<BoostRefinery>(Stat::BoosterDuration, {multiplier});
}
StatModifierPtr H::ConstructorBoostDuration(float multiplier) {
    return MakeForAll<BoostConstructor>(Stat::BoosterDuration, {multiplier});
}
StatModifierPtr H::MineBoostStrength(float multiplier) {
    return MakeForAll<BoostOrc>(Stat::BoosterStrength, {multiplier});
}
StatModifierPtr H::RefineryBoostStrength(float multiplier) {
    return MakeForAll<BoostRefinery>(Stat::BoosterStrength, {multiplier});
}
StatModifierPtr H::ConstructorBoostStrength(float multiplier) {
    return MakeForAll<BoostConstructor>(Stat::BoosterStrength, {multiplier});
}
// A count and not a factor: 1 is put into the offset to add one boost.
StatModifierPtr H::AddActiveMineBoostCount(float count) {
    return MakeForAll<BoostOrcCollection>(Stat::MineBoostCount, {.offset = count});
}
StatModifierPtr H::OreOrbBonus(float multiplier) { return MakeGlobal(Stat::OreOrbBonus, {multiplier}); }
StatModifierPtr H::OreOrbTrippleChance(float chanceAdditive) {
    return MakeGlobal(Stat::OreOrbTrippleChance, {.offset = chanceAdditive});
}

// The type decides what the value means: a factor for most rows, but an added amount for double
// chances, the ore orb chance and the boost count. Only row 0 lacks a maker, so its type and
// numbers outside the table end in the log.
StatModifierPtr H::CreateStatMod(ConfigStatModType type, float value) {
    if (const auto make = KindOf(type).make) return make(value);
    LogError(kHelper, "cant parse stat mod, unknown error, type {} value {}", EnumName(type), value);
    return nullptr;
}

// Checks the text step by step, and each failure logs its own message and returns null. Only a
// known type with a fully read number reaches the overload above.
StatModifierPtr H::CreateStatMod(std::string_view type, std::string_view value) {
    if (type.empty() || value.empty()) {
        LogError(kHelper, "Type and value can't be null or empty");
        return nullptr;
    }
    // An unknown name becomes Undefined, so the one test below covers both.
    const ConfigStatModType kind =
        EnumFromName<ConfigStatModType>(type).value_or(ConfigStatModType::Undefined);
    if (kind == ConfigStatModType::Undefined) {
        LogError(kHelper, "cant parse stat mod type {}", type);
        return nullptr;
    }
    // std::from_chars works on the bounds of the view, which needn't end in a zero, and ignores
    // the locale, so the decimal sign is a point on each machine.
    float number = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), number);
    // Has to come before the general test, which would also catch this error but report that the
    // text is no number.
    if (error == std::errc::result_out_of_range) {
        LogError(kHelper, "String '{}' is too big or too small to be parsed as float", value);
        return nullptr;
    }
    // The whole text must be used up: "1.1x" stops at the x and "1,1" at the comma, and both are
    // refused.
    if (error != std::errc() || end != value.data() + value.size()) {
        LogError(kHelper, "String '{}' is not floating point number", value);
        return nullptr;
    }
    return CreateStatMod(kind, number);
}

// Cuts the text at spaces and hyphens and skips empty pieces, so "3 - 7" reads like "3-7". As the
// hyphen only separates, ids can't be negative.
std::optional<std::pair<int, int>> H::ParseMineRange(std::string_view ids) {
    std::vector<int> numbers;
    while (!ids.empty()) {
        // Without a separator the search gives npos, and the minimum turns that into the length,
        // so the last number is taken whole.
        const size_t end = std::min(ids.find_first_of(" -"), ids.size());
        if (end > 0) {
            const std::optional<int> number = ParseNumber<int>(ids.substr(0, end));
            if (!number) return std::nullopt;
            numbers.push_back(*number);
        }
        // Drops the number and its separator. The last piece has no separator, and removing more
        // than is left would be undefined.
        ids.remove_prefix(std::min(end + 1, ids.size()));
    }
    // Blank text, separators alone and three or more numbers are refused.
    if (numbers.empty() || numbers.size() > 2) return std::nullopt;
    // With one number front and back are the same element, so "7" gives 7 and 7. The order of the
    // text is kept.
    return std::pair(numbers.front(), numbers.back());
}

// The stat decides how the ids are read: as a tier for prices of a producer's goods and for
// speeds, as mines for mine speed and cargo, as an item type for ItemTypeSellPrice.
StatModifierPtr H::CreateStatMod(ManagerStat stat, std::string_view objectIds, float multiplier) {
    // Capturing by reference is fine here because the lambdas are used only before this call
    // returns; the modifier keeps copies of producer and tier.
    const auto valueOf = [&](ItemProducerType producer) {
        return WithTier(objectIds, [&](ItemTier tier) { return ItemValue(multiplier, producer, tier); });
    };
    const auto speedOf = [&](ItemProducerType producer) {
        return WithTier(objectIds, [&](ItemTier tier) { return ProducerSpeed(multiplier, producer, tier); });
    };
    switch (stat) {
        case ManagerStat::OreSellPrice:
            return valueOf(kMine);
        case ManagerStat::BarSellPrice:
            return valueOf(kSmelter);
        case ManagerStat::ItemSellPrice:
            return valueOf(kCrafter);
        case ManagerStat::SmeltSpeed:
            return speedOf(kSmelter);
        case ManagerStat::CraftSpeed:
            return speedOf(kCrafter);
        case ManagerStat::MineSpeed:
            return BonusOfMines(objectIds, multiplier, Stat::MineMiningRate);
        case ManagerStat::MineCargo:
            return BonusOfMines(objectIds, multiplier, Stat::MineLoadCapacity);
        // This case and the next two apply without a choice, so the ids aren't looked at.
        case ManagerStat::AllMinesUpgradePrice:
            return AllMinesUpgradePrice(multiplier);
        case ManagerStat::AllMinesUnlockPrice:
            return AllMinesUnlockCost(multiplier);
        case ManagerStat::ValorRateEvent:
            return ValorRateEvent(multiplier);
        case ManagerStat::ItemTypeSellPrice: {
            const std::optional<ItemType> type = EnumFromNameIgnoringCase<ItemType>(objectIds);
            return type ? ItemValue(multiplier, *type) : nullptr;
        }
        // There is no default label, which lets the compiler warn when a new ManagerStat has no
        // case. Undefined leaves the switch and gives null, without a line in the log.
        case ManagerStat::Undefined:
            break;
    }
    return nullptr;
}

// The view refers to a literal in the table and stays valid. An unknown type gives "" through row
// 0.
std::string_view H::GetStatModDescription(ConfigStatModType type) { return KindOf(type).description; }
std::string_view H::GetStatModDescriptionWithVariable(ConfigStatModType type) {
    return KindOf(type).descriptionWithVariable;
}
std::string H::GetFeatureNameKey(MapFeature feature) { return FeatureKey(feature, "_NAME"); }
std::string H::GetFeatureDescriptionKey(MapFeature feature) { return FeatureKey(feature, "_DESC"); }
