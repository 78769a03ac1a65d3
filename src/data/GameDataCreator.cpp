/*
 * Writes out the areas, starting goods, shops and rewards of the campaigns as plain values.
 * Initialize() builds the list through CreateCampaign and passes it to GameDataDomainController,
 * where GetCampaign and GetCampaigns find it. The main campaign is put together from nothing,
 * while the three events start from CreateEventDef and then add or replace fields. The variant
 * matters in one place: it decides how far the main campaign's second chapter is eased.
 */
#include "data/GameDataCreator.h"

#include "core/GameVariant.h"
#include "data/GameDataDomainController.h"
#include "data/definitions/StatModifierHelper.h"

namespace {
using enum CurrencyType;
using Help = StatModifierHelper;
using Stat = ModifiableStat;
using Mode = CampaignDefinition::FeatureMode;

// Counts the two chapters that CreateMainDef writes out as well, so the ids run from 0 to 19.
constexpr int kMainChapters = 20;

// In these calls the value comes first and the mine second: (2.5f, 1, ...) is 2.5 for mine 1. Both
// are numbers, so the compiler won't notice a swap. The entries for all mines stand beside those
// for one: mine 5 has its own 2 for MineMiningRate and also falls under the 1.2 for all.
StatModifiers BeforeTheCampMods() {
    return {
        Help::ConcreteMineUnlockCost(5, 2),
        Help::ConcreteMineUnlockCost(4, 3),
        Help::ConcreteMineUnlockCost(2.8f, 4),
        Help::ConcreteMineConcreteStat(2.5f, 1, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(4.5f, 2, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(3.5f, 3, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(3, 4, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(2, 5, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(0.4f, 5, Stat::MineUpgradePrice),
        Help::ConcreteMineConcreteStat(2, 6, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(1.5f, 6, Stat::MineLoadCapacity),
        Help::ConcreteMineConcreteStat(0.4f, 6, Stat::MineUpgradePrice),
        Help::ConcreteMineConcreteStat(2, 7, Stat::MineMiningRate),
        Help::ConcreteMineConcreteStat(2.5f, 7, Stat::MineLoadCapacity),
        Help::ConcreteMineConcreteStat(0.4f, 7, Stat::MineUpgradePrice),
        Help::AllMinesConcreteStats(2.5f, Stat::MineLoadCapacity),
        Help::AllMinesConcreteStats(1.2f, Stat::MineMiningRate),
        Help::AllMinesConcreteStats(0.8f, Stat::MineUpgradePrice),
        Help::ProducerSpeed(1.25f, ItemProducerType::Refinery),
        Help::ProducerSpeed(1.25f, ItemProducerType::Constructor),
    };
}

// The second chapter is eased; more so for those who begin in it.
StatModifiers FirstCampMods(bool isWhereOneBegins) {
    StatModifiers mods = {
        Help::AllMinesConcreteStats(1.2f, Stat::MineMiningRate),
        Help::AllMinesConcreteStats(0.8f, Stat::MineUpgradePrice),
        Help::AllMinesConcreteStats(1.25f, Stat::MineLoadCapacity),
    };
    // Those who come from the first chapter get just the three modifiers above, which apply to all
    // mines.
    if (!isWhereOneBegins) return mods;
    mods.push_back(Help::ConcreteMineConcreteStat(0.6f, 1, Stat::MineUpgradePrice));
    // Mine 4 isn't in the list, so it has no price modifier of its own, just the 0.8 for all
    // mines. Mine 1 has its 0.6 from the line above.
    for (const int mine : {2, 3, 5, 6, 7, 8})
        mods.push_back(Help::ConcreteMineConcreteStat(0.7f, mine, Stat::MineUpgradePrice));
    mods.push_back(Help::ConcreteMineConcreteStat(2, 2, Stat::MineMiningRate));
    mods.push_back(Help::ConcreteMineConcreteStat(2, 3, Stat::MineMiningRate));
    mods.push_back(Help::ProducerSpeed(1.25f, ItemProducerType::Refinery));
    mods.push_back(Help::ProducerSpeed(1.25f, ItemProducerType::Constructor));
    return mods;
}

// Each row is a number and two rewards, and the numbers climb from 1e5 to 1e27. The two helpers
// pick different overloads of Create: pay gives an amount of a currency, chest takes nothing but
// an id.
std::vector<BattlePassRewardTableEntry> EventMilestones() {
    const auto pay = [](CurrencyType type, int amount) {
        return Reward::Factory::Create(type, BigAmount(amount));
    };
    const auto chest = [](int id) { return Reward::Factory::Create(id); };
    return {
        {1e5, pay(RefineryBooster, 5), chest(1)},
        {4e8, pay(ProductionBooster, 5), pay(Premium, 25)},
        {6e10, pay(Premium, 25), pay(ValorPerMinutes, 60)},
        {1e12, pay(ValorPerMinutes, 120), pay(ValorPerMinutes, 60)},
        {6e13, chest(1), pay(ValorPerMinutes, 120)},
        {1.2e15, pay(OrcBooster, 5), chest(1)},
        {3e16, chest(1), pay(ValorPerMinutes, 120)},
        {2.5e18, pay(OrcBooster, 10), pay(Premium, 50)},
        {3e20, chest(1), pay(ValorPerMinutes, 120)},
        {5e22, pay(Premium, 100), pay(Premium, 50)},
        {6e24, pay(ValorPerMinutes, 360), pay(ValorPerMinutes, 360)},
        {1e27, chest(2), chest(2)},
    };
}

// The first numbers climb from 1 to 150 while the amount of ValorPerMinutes falls or stays level,
// from 720 down to 60.
std::vector<RewardTableEntry<TournamentReward>> EventRanks() {
    return {
        {1, {3, 0, ValorPerMinutes, 720}},   {2, {2, 0, ValorPerMinutes, 360}},
        {3, {1, 0, ValorPerMinutes, 360}},   {10, {0, 1, ValorPerMinutes, 360}},
        {30, {0, 1, ValorPerMinutes, 240}},  {50, {0, 0, ValorPerMinutes, 240}},
        {100, {0, 0, ValorPerMinutes, 120}}, {150, {0, 0, ValorPerMinutes, 60}},
    };
}

// What all events have in common.
CampaignDefinition CreateEventDef(CampaignType type) {
    // Leaves nameKey, descriptionKey and areas unset, so each event must fill them in. What it
    // does set is a default that the caller may replace, as CreateDesertDef does. A change here
    // reaches Rocks and Cliffs in full, but Desert just where it doesn't set the field itself.
    CampaignDefinition event;
    event.campaignType = type;
    event.initialCurrency = {
        {Coins, 300}, {SpinToken, 10}, {OrcBooster, 10}, {RefineryBooster, 10}, {ProductionBooster, 10}};
    event.homeCurrencies = {Coins, Premium, ValorToken};
    event.taskMode = CampaignDefinition::TaskMode::TASKS;
    event.runesAndAcademyMode = Mode::Disabled;
    event.boostersMode = Mode::Disabled;
    event.shopSections = {ShopSection::OffersShop, ShopSection::SpinTokensShop, ShopSection::EventResources,
                          ShopSection::GemShop};
    event.rewards = EventMilestones();
    event.pvprewards = EventRanks();
    return event;
}
}    // namespace

// Until this has run, GetCampaign finds nothing and returns null. A second run replaces the stored
// list, and pointers taken from it before then dangle.
void GameDataCreator::Initialize() { m_gameDataDC->SetCampaignDefinitions(CreateCampaign()); }

// GetCampaigns returns the campaigns in this order.
std::vector<CampaignDefinition> GameDataCreator::CreateCampaign() const {
    return {CreateMainDef(), CreateDesertDef(), CreateRocksDef(), CreateCliffsDef()};
}

CampaignDefinition GameDataCreator::CreateMainDef() const {
    // Chapter 1 is the second chapter, as ids count from 0.
    const bool beginsInChapter1 = m_variant->beginsInSecondChapter;
    CampaignDefinition main;
    main.campaignType = CampaignType::Main;
    main.nameKey = "MAIN";
    main.descriptionKey = "MAIN DESC";
    main.areas.push_back(AreaDefinition::Factory::Create(0, "env.area1", 10, BeforeTheCampMods()));
    main.areas.push_back(
        AreaDefinition::Factory::Create(1, "env.area3", 20, FirstCampMods(beginsInChapter1)));
    // Chapters 2 to 19 have no modifiers and share the scene of chapter 1. They are added in
    // order, so an area's id is also its index in the list.
    for (int id = 2; id < kMainChapters; ++id)
        main.areas.push_back(AreaDefinition::Factory::Create(id, "env.area3", 0, {}));
    main.initialCurrency = {{Premium, 20}};
    main.resetCurrency = {{Coins, 180}};
    main.resetItems = {{ItemType::Copper, 625.0f}};
    main.worldMapResourceName = "env.worldMap";
    main.homeCurrencies = {Coins, Premium, Prestige};
    main.taskMode = CampaignDefinition::TaskMode::ORDERS;
    main.shopSections = {ShopSection::OffersShop,   ShopSection::BuildingsShop, ShopSection::ValorGenerator,
                         ShopSection::RouletteShop, ShopSection::ChestShop,     ShopSection::BoostersShop,
                         ShopSection::GemUpgrades,  ShopSection::GemShop};
    // Set for the main campaign alone; the events keep the field's default.
    main.mineIdleTimeMultiplier = 0.25f;
    return main;
}

CampaignDefinition GameDataCreator::CreateDesertDef() const {
    CampaignDefinition desert = CreateEventDef(CampaignType::Desert);
    desert.nameKey = "#EVENT_DESERT_NAME";
    desert.descriptionKey = "#EVENT_DESERT_DESC";
    desert.areas = {AreaDefinition::Factory::CreateEvent("Desert 1", "description 1", "env.desert1", 0, {})};
    // An assignment replaces the shared list whole. The 300 Coins and 10 SpinToken of
    // CreateEventDef are gone, the three boosters stay, and Coins appear in resetCurrency instead,
    // with 240.
    desert.initialCurrency = {{OrcBooster, 10}, {RefineryBooster, 10}, {ProductionBooster, 10}};
    desert.resetCurrency = {{Coins, 240}};
    desert.resetItems = {{ItemType::DesertOre1, 40.0f}};
    desert.homeCurrencies = {Coins, Premium};
    // Replaces the TASKS mode of the other two events. The rewards, ranks and disabled modes stay
    // as CreateEventDef set them.
    desert.taskMode = CampaignDefinition::TaskMode::ORDERS;
    desert.shopSections = {ShopSection::SpinTokensShop, ShopSection::EventResources, ShopSection::GemShop};
    return desert;
}

CampaignDefinition GameDataCreator::CreateRocksDef() const {
    CampaignDefinition rocks = CreateEventDef(CampaignType::Rocks);
    rocks.nameKey = "#EVENT_RED_ROCK_NAME";
    rocks.descriptionKey = "#EVENT_RED_ROCK_DESC";
    // One area without modifiers; everything but this and the texts is shared with Cliffs.
    rocks.areas = {AreaDefinition::Factory::CreateEvent("Rocks 1", "description 1", "env.rocks", 0, {})};
    return rocks;
}

CampaignDefinition GameDataCreator::CreateCliffsDef() const {
    CampaignDefinition cliffs = CreateEventDef(CampaignType::Cliffs);
    cliffs.nameKey = "#EVENT_CLIFFS_NAME";
    cliffs.descriptionKey = "#EVENT_CLIFFS_DESC";
    cliffs.areas = {AreaDefinition::Factory::CreateEvent("Cliffs", "description 1", "env.cliffs", 0, {})};
    return cliffs;
}
