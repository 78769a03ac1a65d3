/*
 * Makes one round through the extras of a day, from ads and boosters to the season and a running
 * event. The steps share the inventory: what one brings in, a later one can spend. For boosters,
 * gem upgrades and event upgrades the price is taken here before the effect is applied, so each
 * such step first makes sure that there is something to apply it to. GemsToSave runs the same
 * search as the purchase of gem upgrades, so a caller can hold back just that price.
 */
#include "workbench/BotCollector.h"

#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/EventWheel.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/tasks/TasksDomainController.h"
#include "progression/chests/LootboxDomainController.h"

#include <algorithm>
#include <ranges>

namespace {
constexpr int kTokensOfAnAd = 1;
// Fewer than this are left to gather until a later visit.
constexpr int kBoostersWorthATap = 2;
constexpr int kMostForAGemUpgrade = 500;    // beyond that chests are the better bargain

// What it saves its shells for, the most wanted first.
constexpr OfferType kWantedBuildings[] = {OfferType::BuildingTower, OfferType::BuildingAltar,
                                          OfferType::BuildingThrone};

// Know-how for a group of mines does nothing before the first of them stands.
int FirstMineOf(CustomUpgradeType type) {
    using enum CustomUpgradeType;
    // The third group starts at mine 7 and the second at mine 3; whatever belongs to neither
    // counts from mine 1 on.
    return type == Ore3VP || type == MinesGroup3 ? 7 : type == Ore2VP || type == MinesGroup2 ? 3 : 1;
}
}    // namespace

void BotCollector::Play() {
    WatchAds();
    UseBoosters();
    if (m_campaign->CurrentCampaign().IsShopSectionActive(ShopSection::RouletteShop)) TurnRoulette();
    if (m_campaign->CurrentCampaign().IsShopSectionActive(ShopSection::GemUpgrades)) BuyGemUpgrades();
    SpendShells();
    PlaySeason();
    if (CustomCampaignController* event = m_campaign->CurrentCampaign().CustomCampaign()) PlayEvent(*event);
}

void BotCollector::WatchAds() {
    // The cast gives both pointers the same type, which a braced list in a range-based for needs.
    // A boost that still runs is passed over and brings no token.
    for (AdBoost* boost : {static_cast<AdBoost*>(&m_boosters->MineBoost()), &m_boosters->CraftBoost()}) {
        if (boost->IsActive()) continue;
        boost->ActivateBoost();
        m_inventory->AddCurrency(CurrencyType::AdToken, kTokensOfAnAd);
    }
    if (m_campaign->CurrentCampaign().IsShopSectionActive(ShopSection::ChestShop))
        if (const auto chest = m_chests->OpenAdLootbox()) {
            m_chests->NotifyChestsOpened(1);
            m_chests->Grant(*chest);
            m_inventory->AddCurrency(CurrencyType::AdToken, kTokensOfAnAd);
        }
    CurrencyGift& gift = m_boosters->CurrentCurrencyGift();
    // Leaves the whole method, so a step added below would be skipped while the gift cools down.
    if (gift.IsCooldown()) return;
    gift.GenerateReward();
    gift.ActivateBoost();
    gift.SetAdCooldown();
    m_inventory->AddCurrency(CurrencyType::AdToken, kTokensOfAnAd);
}

void BotCollector::UseBoosters() {
    for (const BoosterKind kind : {BoosterKind::Orc, BoosterKind::Refinery, BoosterKind::Production})
        if (m_boosters->BoostersGenerated(kind) >= kBoostersWorthATap) m_boosters->ClaimBoosters(kind);

    // Takes one booster out of the inventory, or returns false and takes nothing.
    const auto pay = [this](CurrencyType booster) {
        if (!m_inventory->Has(booster, 1)) return false;
        m_inventory->RemoveCurrency(booster, 1, CurrencySpendReason::Undefined);
        return true;
    };
    // Each round boosts the highest mine that has no boost yet. The test for mine 0 comes before
    // pay, so no booster is spent without a mine to use it on.
    while (m_boosters->OrcsBoost().CanActivateBooster()) {
        const int mine = BestMineWithoutBoost();
        if (mine == 0 || !pay(CurrencyType::OrcBooster)) break;
        m_boosters->OrcsBoost().GetBooster(mine).ActivateBoost();
    }
    // IsActive is asked first, so that a running boost doesn't cost another booster.
    if (!m_boosters->RefineryBoost().IsActive() && pay(CurrencyType::RefineryBooster))
        m_boosters->RefineryBoost().ActivateBoost();
    if (!m_boosters->ConstructorBoost().IsActive() && pay(CurrencyType::ProductionBooster))
        m_boosters->ConstructorBoost().ActivateBoost();
}

// The later a mine was built, the more it brings.
int BotCollector::BestMineWithoutBoost() const {
    // Mine ids serve as the order of building: with mines 1 to 5 and a boost on 5 the answer is 4.
    int best = 0;
    for (const auto& pair : m_mines->MineMap())
        if (!m_boosters->OrcsBoost().IsActive(pair->mine.Id())) best = std::max(best, pair->mine.Id());
    return best;
}

void BotCollector::TurnRoulette() {
    ShopRouletteController& roulette = m_shop->Roulette();
    if (!roulette.IsFreeSpinClaimed()) {
        roulette.FreeSpinClaimed();
        roulette.DrawAndPay();
    }
    // The spin for an ad follows its own cooldown, apart from the free one, and also pays the
    // token of an ad.
    if (!roulette.IsAdSpinOnCooldown()) {
        roulette.AdsSpinClaimed();
        roulette.DrawAndPay();
        m_inventory->AddCurrency(CurrencyType::AdToken, kTokensOfAnAd);
    }
}

// A price of exactly 500 still counts, and among equal prices the first index stays. The test of
// best < 0 must come first, since -1 is no index to ask a price for.
int BotCollector::CheapestGemUpgrade() const {
    int best = -1;
    for (int i = 0; i < m_gemUpgrades->GetUpgradesCount(); ++i)
        if (!m_gemUpgrades->IsMaxLevel(i) && m_gemUpgrades->GetPrice(i) <= kMostForAGemUpgrade &&
            (best < 0 || m_gemUpgrades->GetPrice(i) < m_gemUpgrades->GetPrice(best)))
            best = i;
    return best;
}

// Returns 0 when no upgrade qualifies, so nothing is held back then.
int BotCollector::GemsToSave() const {
    const int next = CheapestGemUpgrade();
    return next >= 0 ? m_gemUpgrades->GetPrice(next) : 0;
}

void BotCollector::BuyGemUpgrades() {
    // Searches anew after each purchase, because the upgrade just bought may have a new price or
    // be at its highest level. If the cheapest can't be paid, neither can the others, so the
    // method ends there.
    for (int next = CheapestGemUpgrade(); next >= 0; next = CheapestGemUpgrade()) {
        const int price = m_gemUpgrades->GetPrice(next);
        if (!m_inventory->Has(CurrencyType::Premium, price)) return;
        m_inventory->RemoveCurrency(CurrencyType::Premium, price, CurrencySpendReason::Undefined);
        m_gemUpgrades->Upgrade(next);
    }
}

// Tries one offer a visit, the first active one in the order of kWantedBuildings. While the tower
// is on offer, the altar and the throne are not tried, so they can't use up its shells.
void BotCollector::SpendShells() {
    const auto wanted = std::ranges::find_if(
        kWantedBuildings, [this](OfferType offer) { return m_offers->IsOfferActive(offer); });
    if (wanted != std::end(kWantedBuildings)) m_shop->Buy(m_offers->GetProduct(*wanted));
}

// All of its tokens go into lore for traditions.
void BotCollector::PlaySeason() {
    Season* season = m_season->CurrentSeason();
    if (!season) return;
    season->DailySeasonUpdate();
    // Rewards are claimed before packs are bought, so that tokens among them can be spent in the
    // same visit.
    season->AutoClaimAllReward();
    constexpr int kLore = 0;
    // The purchase happens in the condition; the loop ends when BuyPack refuses.
    while (m_season->BuyPack(kLore)) {
    }
}

void BotCollector::PlayEvent(CustomCampaignController& event) {
    // Finished quests are cashed in first, so their rewards are there for the wheel and the
    // upgrades below.
    for (Task* task : m_questBoard->GetCurrentCompletedTasks())
        m_questBoard->ClaimRewardAndCompleteTask(task);
    // The tokens are paid only when the counter really went up, once for each of the two counters
    // a visit.
    for (TimedCounter* present : {&m_shop->SpinTokens().Free(), &m_shop->SpinTokens().ForAd()})
        if (present->Incrementable() && present->Increment())
            m_inventory->AddCurrency(CurrencyType::SpinToken, ShopSpinTokensController::tokensPerClaim);
    while (m_wheel->Spin(1)) {
    }
    while (BuyEventUpgrade(event)) {
    }
}

// The last ones help the latest mines, which earn the most.
bool BotCollector::BuyEventUpgrade(CustomCampaignController& event) {
    // Buys at most one upgrade and returns, so that the caller's next call begins again with the
    // last type.
    for (const CustomUpgradeType type : event.OfferedUpgrades() | std::views::reverse) {
        if (!event.UpgradeAvailable(type) || !m_mines->IsMineUnlocked(FirstMineOf(type))) continue;
        // The price has to be read before Upgrade, which may move it on to the next level.
        m_inventory->RemoveCurrency(CurrencyType::ScienceToken, event.GetUpgradePrice(type),
                                    CurrencySpendReason::Undefined);
        event.Upgrade(type);
        return true;
    }
    return false;
}
