/*
 * Takes a snapshot of everything the shop shows, gathered from the domain controllers without
 * changing them. Create fills one ShopRenderData from top to bottom, leaving the larger parts to
 * helpers. Counts, prices and flags are fixed at that moment, so a change needs a new snapshot;
 * times are the exception, stored as functions that work out their text when called. Those
 * functions refer to live services and counters, which have to outlive the data.
 */
#include "screens/liveops/shop/ShopRenderData.h"

#include "core/GameConstants.h"
#include "core/IdleNotation.h"
#include "core/NumberFormatUtil.h"
#include "core/TextFormat.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "services/ads/AdDomainController.h"

namespace {
using TimeText = ShopRenderData::TimeText;
// Turns rates per second into rates per hour: 0.5 a second is shown as 1800.
constexpr float kHour = 3600;    // seconds

// What is counted only by days.
ShopRenderData::Gift AdGift(const BoostersDomainController& boosters, BoosterKind kind) {
    // The same two numbers that ShopGifts compares before it offers the ad, so tile and tap agree.
    // With 2 of 3 viewed the gift is available, with 3 of 3 it isn't. The countdown stays empty.
    const int viewed = boosters.AdsViewed(kind), most = boosters.AdsDailyLimit(kind);
    return {.isAvailable = viewed < most, .claimedCount = viewed, .maxCount = most, .nextIn = {}};
}
}    // namespace

ShopRenderData ShopRenderData::Factory::Create() const {
    ShopRenderData data;
    data.shopSections = m_shopDC->Sections();
    data.springSale = m_featureLockController->IsFeatureUnlocked(LockableFeature::RuStoreSummerSale2026);
    data.noAdsEnabled = m_adDC->NoAdsEnabled();
    data.adAvailable = m_adDC->IsAdAvailable();

    data.offersRenderData = m_offerFactory->Create(true);
    // Offers that name no shop resource are dropped here, so whatever reaches the sections has a
    // name to load by.
    std::erase_if(data.offersRenderData, [](const auto& offer) { return offer.shopResourceName.empty(); });
    data.buildings = CreateBuildings();
    data.currencyPacks = CreateCurrencyPacks();
    for (const Lootbox& lootbox : m_lootboxDC->Manager20Lootboxes())
        if (!lootbox.hidden) data.lootboxRenderData.push_back(m_lootboxFactory->Create(lootbox));
    data.gemUpgrades = CreateGemUpgrades();
    data.premiumCurrencyData = m_shopItemFactory->Create();

    data.freeSpinTokens = CreateSpinTokenGift(m_shopDC->SpinTokens().Free());
    data.adSpinTokens = CreateSpinTokenGift(m_shopDC->SpinTokens().ForAd());
    data.dailyNoAdsBoosters = CreateDailyBoosters();
    data.orcBoosterAds = AdGift(*m_boostersDC, BoosterKind::Orc);
    data.productionBoosterAds = AdGift(*m_boostersDC, BoosterKind::Production);
    const FreebieController& freebies = m_shopDC->Freebies();
    data.freebieCount = freebies.FreebieCount();
    // With the freebies full there is nothing to wait for and the countdown stays an empty
    // function, which must be tested before it is called.
    if (!freebies.FreebieFull())
        data.nextFreebieIn = Countdown([&freebies] { return freebies.NextFreebieIn(); });

    data.valor = CreateValorGenerator();
    // Once the event is over the count is zero, the loop doesn't run and the list of booster packs
    // stays empty.
    const int packs = m_shopDC->IsEventOver() ? 0 : ShopDomainController::boosterPackCount;
    // An entry carries only size and price. Its place in the list is the pack id by which both
    // were looked up, so the order must be kept.
    for (int pack = 0; pack < packs; ++pack)
        data.boosterPacks.push_back({ShopDomainController::GetBoosterPackSize(pack),
                                     ShopDomainController::GetBoosterPackPrice(pack)});
    data.roulette = CreateRoulette();
    return data;
}

// Returns a function, not a text: the time left is asked for and formatted at each call, so a
// label can tick without new render data.
TimeText ShopRenderData::Factory::Countdown(std::function<TimeSpan()> timeLeft) const {
    return [format = m_numberFormatUtil.get(), timeLeft = std::move(timeLeft)] {
        return format->Format(timeLeft());
    };
}

std::vector<std::shared_ptr<BuildingShopTileRenderData>> ShopRenderData::Factory::CreateBuildings() const {
    using enum MapObjectType;
    std::vector<std::shared_ptr<BuildingShopTileRenderData>> buildings;
    // A tile is made for each of these whatever its state, in this order.
    for (const MapObjectType type : {Tower, Altar, Throne, Barracks, Cauldron, TradeHall, MinerStatue})
        buildings.push_back(m_buildingTileFactory->Create({type}));
    return buildings;
}

std::map<ShopSection, std::vector<CurrencyPack>> ShopRenderData::Factory::CreateCurrencyPacks() const {
    using enum CurrencyType;
    const auto packs = [this](std::initializer_list<std::pair<CurrencyType, int>> ids) {
        std::vector<CurrencyPack> found;
        // Each type and id listed below must exist in the shop's tables, as the result is used
        // without a test. The pack is copied, so its purchases left are those of this moment.
        for (const auto& [type, id] : ids) found.push_back(*m_shopDC->GetCurrencyPack(type, id));
        return found;
    };
    std::map<ShopSection, std::vector<CurrencyPack>> all = {
        {ShopSection::SpinTokensShop, packs({{SpinToken, 0}, {SpinToken, 1}, {SpinToken, 2}})},
        {ShopSection::ValorShop, packs({{ValorToken, 0}, {ValorToken, 1}, {ValorToken, 2}})},
        {ShopSection::Resources, packs({{PerkToken, 0}, {SkillToken, 0}})},
    };
    // The event's section has an entry only while a custom campaign runs; otherwise the key is
    // absent from the map, not present with an empty list.
    if (const auto* event = m_campaignDC->CurrentCampaign().CustomCampaign())
        all[ShopSection::EventResources] = event->GetCustomShopPacks();
    return all;
}

std::vector<GemUpgradeRenderData> ShopRenderData::Factory::CreateGemUpgrades() const {
    std::vector<GemUpgradeRenderData> upgrades;
    // The index goes along because it is what every other value is looked up by. Next value and
    // price are asked for at the top level too, so a reader has to compare level with maxLevel
    // first.
    for (int i = 0; i < m_gemUpgradesDC->GetUpgradesCount(); ++i)
        upgrades.push_back({.index = i,
                            .nameKey = m_gemUpgradesDC->GetNameKey(i),
                            .level = m_gemUpgradesDC->GetLevel(i),
                            .maxLevel = m_gemUpgradesDC->GetMaxLevel(i),
                            .value = m_gemUpgradesDC->GetValue(i),
                            .nextValue = m_gemUpgradesDC->GetNextLevelValue(i),
                            .price = m_gemUpgradesDC->GetPrice(i)});
    return upgrades;
}

// Serves both the free and the ad counter. The countdown keeps a reference to the counter, so it
// must be given one that the shop service owns, never a temporary.
ShopRenderData::Gift ShopRenderData::Factory::CreateSpinTokenGift(const TimedCounter& claims) const {
    return {.isAvailable = claims.Incrementable(),
            .claimedCount = claims.Count(),
            .maxCount = claims.MaxCount(),
            .nextIn = Countdown([&claims, shop = m_shopDC.get()] {
                // After the last claim the wait is for the shop's reset, before that for the next
                // claim. With 3 of 3 claimed it counts to the reset, with 1 of 3 to the counter's
                // own timer. This is decided at each call, so it follows later claims.
                return claims.MaxReached() ? shop->ShopResetsIn() : claims.TimeLeft();
            })};
}

ShopRenderData::Gift ShopRenderData::Factory::CreateDailyBoosters() const {
    return {.isAvailable = !m_boostersDC->DailyNoAdsBoostersOnCooldown(),
            .claimedCount = m_boostersDC->DailyNoAdsBoostersClaimedCount(),
            .maxCount = m_gameConstants->dailyNoAdsBoosterClaimLimit,
            .nextIn = Countdown([boosters = m_boostersDC.get()] {
                // The same choice for the daily boosters: midnight once all are claimed, else the
                // end of the current cooldown.
                return boosters->DailyNoAdsBoostersAllClaimed() ? boosters->MidnightResetIn()
                                                                : boosters->DailyNoAdsBoostersIn();
            })};
}

// Lays out how the valor rate and capacity come about, next to the amount generated so far. The
// totals come from the generator; the factors are worked out here for display only.
ShopRenderData::ValorGenerator ShopRenderData::Factory::CreateValorGenerator() const {
    const auto runes = [this](std::initializer_list<RoomType> types) -> std::string {
        // Bonuses multiply, and a room the player doesn't have leaves the factor alone. Two rooms
        // at 1.5 give 2.25, shown as "x2.25"; without rooms the factor is still exactly 1 and a
        // dash is shown.
        float factor = 1;
        for (const RoomType type : types)
            if (const Room* room = m_roomDC->GetRoom(type)) factor *= m_roomDC->GetRoomBonus(*room);
        return factor == 1 ? "-" : "x" + FormatNumber(factor, "0.##");
    };
    // A fixed text, not read from the generator: if the statue's factor changes there, it has to
    // be changed here as well.
    const std::string statue = m_buildingsDC->IsUnlocked(MapObjectType::MinerStatue) ? "x2" : "-";
    const BigAmount capacity = m_valorGeneratorDC->ValorGenerationCap();
    // Eight texts told apart only by position, in two groups of four: hourly rate, then capacity.
    // Each group gives the total, the base from the game constants, the rune factor and the
    // statue's factor.
    return {.properties = {FloatExtensions::ToIdleString(
                               m_valorGeneratorDC->ValorGenerationRateSeconds() * kHour, "0.#"),
                           FormatNumber(m_gameConstants->valorGenerationRateSeconds * kHour, "0.#"),
                           runes({RoomType::Aeronautical}), statue, capacity.ToIdleString(),
                           FormatNumber(m_gameConstants->valorGenerationCap, ""),
                           runes({RoomType::Robotics, RoomType::Terrarium}), statue},
            .generated = m_valorGeneratorDC->ValorGenerated(),
            .capacity = capacity};
}

ShopRenderData::Roulette ShopRenderData::Factory::CreateRoulette() const {
    const ShopRouletteController& roulette = m_shopDC->Roulette();
    // A spin is there to be used, either the free one or one from an ad, so neither gems nor an ad
    // are asked for.
    const bool isEarned = !roulette.IsFreeSpinClaimed() || roulette.AdSpinAvailable();
    Roulette data;
    data.prizes = ShopRouletteController::RouletteContent();
    data.gemPrice = ShopRouletteController::spinGemsPrice;
    // With no spin ready, a cooldown on ad spins leaves gems as the way on. Off cooldown an ad is
    // asked for, but not from no-ads owners: for them nextSpin keeps its default, as it does when
    // a spin is ready.
    if (!isEarned && roulette.IsAdSpinOnCooldown())
        data.nextSpin = Spin::ForGems;
    else if (!isEarned && !m_adDC->NoAdsEnabled())
        data.nextSpin = Spin::ForAd;
    // While the free spin is unclaimed there is nothing to count down to and the function stays
    // empty.
    if (roulette.IsFreeSpinClaimed())
        data.freeSpinIn = Countdown([&roulette] { return roulette.FreeSpinResetIn(); });
    return data;
}
