/*
 * Builds the list of everything on offer from three tables. CreateOffers adds to each row what the
 * row doesn't say itself: the campaign, the screen and the prefix of the prefabs. The event table
 * is used twice, so the type of an event offer occurs twice in the list, and only the campaign
 * tells the two apart. All builds the list at the first call and hands out the same one from then
 * on.
 */
#include "liveops/offers/OfferDefinition.h"

#include <span>

namespace {
using enum OfferType;

const std::string kPrefix = "prefab.offers.";

// Rows that leave out the last columns claim no value and aren't shown when the game starts.
struct Row {
    OfferType type;
    InAppId product;
    std::string_view homeTile;
    std::string_view shopPanel;    // may be empty
    int homeOrder;
    int value = 0;
    bool onStart = false;
};

constexpr Row kEverywhere[] = {
    {NoAds, InAppId::NoAds, "thumbNoAds", "NoAds", 1},
    {NoAdsDiscount, InAppId::NoAdsDiscount, "thumbNoAdsDiscount", "NoAdsDiscount", 0, 0, true},
};
constexpr Row kMain[] = {
    {BoostersMine, InAppId::BoostersMineOffer, "thumbBoosterMine", "", 10},
    {BoostersRefinery, InAppId::BoostersRefineryOffer, "thumbBoosterRefinery", "", 10},
    {BoostersWorkshop, InAppId::BoostersWorkshopOffer, "thumbBoosterWorkshop", "", 10},
    {BoostersProduction, InAppId::BoostersProductionOffer, "thumbBoosterProduction", "", 10},
    {BoostersCombo, InAppId::BoostersComboOffer, "thumbBoosterCombo", "", 10},
    {BuildingTower, InAppId::TowerOffer, "thumbTower", "TowerOffer", 5, 165},
    {BuildingAltar, InAppId::AltarOffer, "thumbAltar", "AltarOffer", 6, 211},
    {BuildingThrone, InAppId::ThroneOffer, "thumbThrone", "ThroneOffer", 7, 211},
    {BuildingTradeHall, InAppId::TradeHallOffer, "thumbTradeHall", "TradeHallOffer", 2, 211, true},
    {BuildingBarracks, InAppId::BarrackOffer, "thumbBarracks", "BarracksOffer", 3, 211, true},
    {BuildingCauldron, InAppId::CauldronOffer, "thumbCauldron", "CauldronOffer", 4, 211, true},
    {BuildingMinerStatue, InAppId::MinerStatueOffer, "thumbMinerStatue", "MinerStatueOffer", 8, 211, true},
};
// The first row has to stay the first: CreateOffers reaches for it by its place.
constexpr Row kEvents[] = {
    // of the Red Rocks and the High Cliffs
    {RedRockBooster, InAppId::RedRockBooster, "thumbMiner", "MinerOffer", 1},
    {RedRockStarterPack, InAppId::RedRockStarterPack, "thumbRRStarter", "", 2},
    {RedRockPack01, InAppId::RedRockPack01, "thumbRRPack1", "", 3, 0, true},
    {RedRockPack02, InAppId::RedRockPack02, "thumbRRPack2", "", 3, 0, true},
    {RedRockPack03, InAppId::RedRockPack03, "thumbRRPack3", "", 3, 0, true},
    {RedRockPack04, InAppId::RedRockPack04, "thumbRRPack4", "", 3, 0, true},
    {RedRockPack05, InAppId::RedRockPack05, "thumbRRPack3", "", 3, 0, true},
};

// The ranges follow the order of OfferType, so a type inserted between their ends gets that screen
// too. RedRockBooster stands just before its range and BuildingMinerStatue after it, so both fall
// through to the building screen.
OfferControllerType ScreenOf(OfferType type) {
    if (type == NoAds || type == NoAdsDiscount) return OfferControllerType::NoAds;
    if (type >= BoostersMine && type <= BoostersCombo) return OfferControllerType::Boosters;
    if (type >= RedRockStarterPack && type <= RedRockPack05) return OfferControllerType::RedRockPack;
    return OfferControllerType::Building;
}

void Add(std::vector<OfferDefinition>& offers, CampaignType campaign, std::span<const Row> rows) {
    for (const Row& row : rows) {
        OfferDefinition& offer = offers.emplace_back();
        offer.campaignType = campaign;
        offer.type = row.type;
        offer.inAppId = row.product;
        offer.controllerType = ScreenOf(row.type);
        offer.homePanelResource = kPrefix + std::string(row.homeTile);
        // Without a panel the resource must stay empty, not just the prefix, because ShowInShop
        // goes by that.
        if (!row.shopPanel.empty()) offer.shopPanelResource = kPrefix + std::string(row.shopPanel);
        offer.valuePercent = row.value;
        offer.homeOrder = row.homeOrder;
        offer.showOnGameStart = row.onStart;
    }
}

std::vector<OfferDefinition> CreateOffers() {
    std::vector<OfferDefinition> offers;
    Add(offers, CampaignType::Undefined, kEverywhere);
    Add(offers, CampaignType::Main, kMain);
    Add(offers, CampaignType::Rocks, kEvents);
    // The place where the first row for the Cliffs will land: 2 + 12 + 7 = 21 with the present
    // tables. It has to be taken before that Add.
    const size_t cliffs = offers.size();
    Add(offers, CampaignType::Cliffs, kEvents);
    offers[cliffs].shopPanelResource = kPrefix + "CliffMinerOffer";    // in the colours of its own rock
    return offers;
}
}    // namespace

const std::vector<OfferDefinition>& OfferDefinition::All() {
    static const std::vector<OfferDefinition> kOffers = CreateOffers();
    return kOffers;
}
