/*
 * Runs the special rules of one event camp from its start to its end. Initialize finds the end
 * time, builds the upgrades from the event's data rows and registers their modifiers;
 * LateInitialize then adds valor to the mines, and Shutdown takes the modifiers and listeners away
 * again. Coins earned meanwhile are turned into victory points, which move the player up the
 * reward track. Upgrades change the registered modifiers, and the shop packs follow both the valor
 * rate and the upgrade levels.
 */
#include "liveops/events/CustomCampaignController.h"

#include "core/Random.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"

#include <fmt/core.h>

#include <algorithm>
#include <initializer_list>

namespace {
std::vector<StatModProvider> SellPrices(std::initializer_list<ItemType> items) {
    std::vector<StatModProvider> bonuses;
    for (const ItemType item : items)
        bonuses.push_back(StatModDesc{ManagerStat::ItemTypeSellPrice, EnumName(item)});
    return bonuses;
}

// Each mine gets two modifiers, speed and cargo, so a group of three mines yields six.
std::vector<StatModProvider> MineGroup(std::initializer_list<const char*> mineIds) {
    std::vector<StatModProvider> bonuses;
    for (const char* id : mineIds) {
        bonuses.push_back(StatModDesc{ManagerStat::MineSpeed, id});
        bonuses.push_back(StatModDesc{ManagerStat::MineCargo, id});
    }
    return bonuses;
}
}    // namespace

CustomCampaignController::CustomCampaignController(const CampaignDefinition& definition)
    : m_campaignDefinition(definition),
      m_rewardTable(std::make_shared<BattlePassRewardTable>(definition.rewards)),
      m_pvpRewardTable(definition.pvprewards) {}

void CustomCampaignController::Initialize() {
    // If the event isn't open, the end is set to now, which leaves no time and makes IsOver true.
    // A loaded save may replace this time, and the seed below, later.
    m_campaignEndTime = m_timedEventsController->GetEndTime(EnumName(m_campaignDefinition.campaignType))
                            .value_or(m_timeProvider->ClientUTCTime());
    m_seed = m_random->Next(1, 999'999);
    m_piggyBankController->Initialize();
    const Season* season = m_seasonDC->CurrentSeason();
    // A pass bought for the season counts for the event's track too.
    if (season && season->PassPurchased()) m_rewardTable->SetPassPurchased();
    // Upgrades must exist before their modifiers can be registered, as RegisterStatMod goes
    // through m_upgrades.
    CreateUpgrades();
    RegisterStatMod();
    m_subscriptions.Listen(
        m_inventoryDC->onCurrencyAdded,
        [this](CurrencyType type, const BigAmount& amount) { HandleCurrencyAdded(type, amount); });
    // Each science pack bought uses up one of the purchases left, which start at 3 and are kept in
    // the save.
    m_subscriptions.Listen(m_shopDC->onCurrencyPackPurchased, [this](const CurrencyPack& pack) {
        if (pack.type == CurrencyType::ScienceToken) --m_scienceTokenPackPurchasesLeft;
    });
}

void CustomCampaignController::LateInitialize() {
    // Mines that already stand are served here, and those built later by the listener. Without the
    // loop, a loaded camp's mines would pay no valor.
    for (const int id : m_mineDC->GetUnlockedMinesIds()) AddCurrencyToMine(id);
    m_subscriptions.Listen(m_mineDC->onMineBuild, [this](int id) { AddCurrencyToMine(id); });
}

void CustomCampaignController::Shutdown() {
    m_redRockSpinScienceBonus.ForceStop();
    m_piggyBankController->Shutdown();
    UnregisterStatMod();
    m_subscriptions.Clear();
}

DateTime CustomCampaignController::CampaignStartTime() const {
    // Counted back from the end, so moving the end moves the start by as much.
    return m_campaignEndTime - m_campaignDefinition.duration;
}
TimeSpan CustomCampaignController::TimeLeft() const {
    return std::max(m_timeProvider->GetRemainingTime(m_campaignEndTime), TimeSpan());
}
float CustomCampaignController::Progress() const {
    // With 12 hours left of 48, the share is 0.25 and the progress 0.75. The clamp covers an end
    // further away than the duration, which would otherwise give a negative number.
    const double share = TimeLeft().TotalSeconds() / m_campaignDefinition.duration.TotalSeconds();
    return static_cast<float>(std::clamp(1 - share, 0.0, 1.0));
}

std::vector<float> CustomCampaignController::EventRow(std::string_view row) const {
    std::vector<float> values;
    for (const BigAmount& value : m_gameDataDC->GetEventData(m_campaignDefinition.campaignType, row))
        values.push_back(value.ToFloat());
    // A missing row becomes one neutral level. AddUpgrade relies on this: it subtracts one from
    // the number of values, which must not be zero.
    if (values.empty()) values = {1};    // changes nothing
    return values;
}

void CustomCampaignController::CreateUpgrades() {
    std::vector<float> discounts = EventRow("Mine Discount");
    // The row says by how much prices are divided, while the modifier multiplies: 4 becomes 0.25.
    // Zeros are left as they are, to avoid a division by zero.
    for (float& discount : discounts)
        if (discount != 0) discount = 1 / discount;
    const std::vector<float> factors = EventRow("Sell Price Mult");

    // The calls must follow the order of CustomUpgradeType, because an upgrade is later found by
    // its enum value as an index. All eight are built in every event, even though only five are
    // offered.
    AddUpgrade(CustomUpgradeType::Mines, std::move(discounts),
               {StatModDesc{ManagerStat::AllMinesUpgradePrice, ""},
                StatModDesc{ManagerStat::AllMinesUnlockPrice, ""}});
    AddUpgrade(CustomUpgradeType::ValorRate, EventRow("Valor Mult"),
               {StatModDesc{ManagerStat::ValorRateEvent, ""}});
    AddUpgrade(CustomUpgradeType::Ore1VP, factors,
               SellPrices({ItemType::Copper, ItemType::Iron, ItemType::Aluminum}));
    AddUpgrade(CustomUpgradeType::Ore2VP, factors,
               SellPrices({ItemType::Lead, ItemType::Silica, ItemType::Silver}));
    AddUpgrade(CustomUpgradeType::Ore3VP, factors, SellPrices({ItemType::Gold}));
    AddUpgrade(CustomUpgradeType::MinesGroup1, factors, MineGroup({"1", "2", "5"}));
    AddUpgrade(CustomUpgradeType::MinesGroup2, factors, MineGroup({"3", "4", "6"}));
    AddUpgrade(CustomUpgradeType::MinesGroup3, factors, MineGroup({"7"}));
}

void CustomCampaignController::AddUpgrade(CustomUpgradeType type, std::vector<float> values,
                                          std::vector<StatModProvider> bonuses) {
    std::vector<int64_t> prices;
    for (const BigAmount& price :
         m_gameDataDC->GetEventData(m_campaignDefinition.campaignType, "Skill Price"))
        prices.push_back(price.ToInt64());
    // Every step has a price.
    values.resize(std::min(values.size(), prices.size() + 1));
    // One price leads from each value to the next. Six values and four prices are cut to five
    // values and four prices; three values and four prices keep three values and two prices.
    // Without prices only the starting value remains, and the upgrade is at its maximum at once.
    prices.resize(values.size() - 1);
    // A deque leaves its elements in place when more are added at the end. In a vector, growth
    // could move the tables and leave earlier upgrades pointing to freed memory.
    const LevelTable& table = m_levelTables.emplace_back(std::move(values), std::move(prices));
    m_upgrades.emplace_back(EnumName(type), UpgradeableVector(table), std::move(bonuses));
}

const UpgradeableVector<float, int64_t>& CustomCampaignController::Levels(CustomUpgradeType type) const {
    return m_upgrades[static_cast<size_t>(type)].upgradeable;
}

void CustomCampaignController::RegisterStatMod() {
    for (const auto& upgrade : m_upgrades)
        for (StatModifierPtr& modifier : upgrade.Create()) m_registeredMods.push_back(std::move(modifier));
    // Keeps the very modifiers it registers, so that UnregisterStatMod can hand the same ones
    // back.
    m_statModDC->Register(m_registeredMods);
}

void CustomCampaignController::UnregisterStatMod() {
    m_statModDC->Unregister(m_registeredMods);
    m_registeredMods.clear();
}

void CustomCampaignController::Upgrade(CustomUpgradeType type) {
    // The modifiers of the old level go before the level rises, and new ones are made after it;
    // otherwise the old and new bonuses would both count. Neither the price nor the maximum level
    // is checked here, so ask UpgradeAvailable first.
    UnregisterStatMod();
    m_upgrades[static_cast<size_t>(type)].upgradeable.Upgrade();
    RegisterStatMod();
}

bool CustomCampaignController::UpgradeAvailable(CustomUpgradeType type) const {
    // The maximum is tested first, because at the last level there is no next price to ask for.
    return !MaxLevelReached(type) && m_inventoryDC->Has(CurrencyType::ScienceToken, GetUpgradePrice(type));
}

std::array<CustomUpgradeType, 5> CustomCampaignController::OfferedUpgrades() const {
    using enum CustomUpgradeType;
    // The rocks raise the prices of ores, the other events the speed and cargo of groups of mines.
    if (m_campaignDefinition.campaignType == CampaignType::Rocks)
        return {Mines, ValorRate, Ore1VP, Ore2VP, Ore3VP};
    return {Mines, ValorRate, MinesGroup1, MinesGroup2, MinesGroup3};
}

bool CustomCampaignController::AnyUpgradeAvailable() const {
    return std::ranges::any_of(OfferedUpgrades(),
                               [this](CustomUpgradeType type) { return UpgradeAvailable(type); });
}

int CustomCampaignController::CurrentTier() const {
    return m_rewardTable->GetCurrentTier(m_inventoryDC->GetCurrencyQuantity(CurrencyType::VictoryPoint));
}

void CustomCampaignController::HandleCurrencyAdded(CurrencyType type, const BigAmount& amount) {
    // Only Coins count, so the victory points added below can't earn further points.
    if (type != CurrencyType::Coins || IsOver()) return;
    const int before = CurrentTier();
    m_inventoryDC->AddCurrency(CurrencyType::VictoryPoint, amount);
    const int tier = CurrentTier();
    // A large sum may pass several tiers at once. Going from tier 2 to tier 5 raises the event
    // once, with 5.
    if (tier == before) return;
    onTierReached.Raise(tier);
    m_telemetry->SendObject(LiveOpsTierReachedEvent{tier});
}

void CustomCampaignController::AddCurrencyToMine(int mineId) {
    const std::vector<BigAmount>& rates =
        m_gameDataDC->GetEventData(m_campaignDefinition.campaignType, fmt::format("Mine {}", mineId));
    // A mine without a row in the event's data, such as "Mine 3", simply pays no valor.
    if (!rates.empty())
        m_mineDC->AddCurrencyGeneration(mineId, MineCurrencyGenerator(CurrencyType::ValorToken, rates));
}

BigAmount CustomCampaignController::GetValorGenerationRate() const {
    for (const Currency& rate : m_mineDC->GetCurrencyGenerationRate())
        if (rate.type == CurrencyType::ValorToken) return rate.quantity;
    return 0;
}

std::vector<CurrencyPack> CustomCampaignController::GetCustomShopPacks() const {
    // At least 1 a second, so that a camp without valor still gets packs worth buying: 7,200 and
    // 14,400. At 3 a second they hold 21,600 and 43,200, which is two and four hours of income.
    const BigAmount rate = BigAmount::Max(GetValorGenerationRate(), 1);
    // Only the upgrades on offer matter here. The other three can't be bought in this event and
    // would keep the science pack on sale forever.
    const bool isAllKnown = std::ranges::all_of(
        OfferedUpgrades(), [this](CustomUpgradeType type) { return MaxLevelReached(type); });
    return {
        {.type = CurrencyType::ScienceToken,
         .packId = 0,
         .count = 10,
         .price = 95,
         .purchasesLeft = isAllKnown ? 0 : m_scienceTokenPackPurchasesLeft},
        {.type = CurrencyType::ValorToken, .packId = 0, .count = rate * 7200, .price = 40},
        {.type = CurrencyType::ValorToken,
         .packId = 1,
         .count = rate * 14400,
         .price = 69,
         .bonus = CurrencyPack::BonusSize::FIFTEEN_PERCENT},
    };
}
