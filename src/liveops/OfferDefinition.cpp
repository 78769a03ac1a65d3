/*
 * Builds the fixed list of offers that the player can be shown, with the product, screen, pictures
 * and order of each. Two compact tables hold the data: one for offers with a campaign of their
 * own, one for offers that both events share. A helper turns each row into an OfferDefinition and
 * completes the resource names. The list is made on first use and then handed out by reference for
 * the rest of the run.
 */
#include "liveops/OfferDefinition.h"

#include <string_view>

namespace {
// One line of the tables below. It holds names as plain C strings, so that the tables can be
// constexpr; the full strings are made only when a row becomes an OfferDefinition.
struct Row {
    CampaignType campaign;
    OfferType type;
    InAppId product;
    const char* homeTile;
    const char* shopPanel;
    OfferControllerType screen;
    int homeOrder, value;
    bool onStart;
};

// Gives 28 offers: the 14 rows of kRows once, then the 7 of kEventRows for the rocks and again for
// the cliffs.
std::vector<OfferDefinition> CreateOffers() {
    using enum CampaignType;
    using Offer = OfferType;
    using Screen = OfferControllerType;
    // The campaign in these rows is final, also where it is Undefined. An empty shop panel means
    // that the offer has none.
    constexpr Row kRows[] = {
        {Undefined, Offer::NoAds, InAppId::NoAds, "thumbNoAds", "NoAds", Screen::NoAds, 1, 0, false},
        {Undefined, Offer::NoAdsDiscount, InAppId::NoAdsDiscount, "thumbNoAdsDiscount", "NoAdsDiscount",
         Screen::NoAds, 0, 0, true},
        {Main, Offer::BoostersMine, InAppId::BoostersMineOffer, "thumbBoosterMine", "", Screen::Boosters, 10,
         0, false},
        {Main, Offer::BoostersRefinery, InAppId::BoostersRefineryOffer, "thumbBoosterRefinery", "",
         Screen::Boosters, 10, 0, false},
        {Main, Offer::BoostersWorkshop, InAppId::BoostersWorkshopOffer, "thumbBoosterWorkshop", "",
         Screen::Boosters, 10, 0, false},
        {Main, Offer::BoostersProduction, InAppId::BoostersProductionOffer, "thumbBoosterProduction", "",
         Screen::Boosters, 10, 0, false},
        {Main, Offer::BoostersCombo, InAppId::BoostersComboOffer, "thumbBoosterCombo", "", Screen::Boosters,
         10, 0, false},
        {Main, Offer::BuildingTower, InAppId::TowerOffer, "thumbTower", "TowerOffer", Screen::Building, 5,
         165, false},
        {Main, Offer::BuildingAltar, InAppId::AltarOffer, "thumbAltar", "AltarOffer", Screen::Building, 6,
         211, false},
        {Main, Offer::BuildingThrone, InAppId::ThroneOffer, "thumbThrone", "ThroneOffer", Screen::Building, 7,
         211, false},
        {Main, Offer::BuildingTradeHall, InAppId::TradeHallOffer, "thumbTradeHall", "TradeHallOffer",
         Screen::Building, 2, 211, true},
        {Main, Offer::BuildingBarracks, InAppId::BarrackOffer, "thumbBarracks", "BarracksOffer",
         Screen::Building, 3, 211, true},
        {Main, Offer::BuildingCauldron, InAppId::CauldronOffer, "thumbCauldron", "CauldronOffer",
         Screen::Building, 4, 211, true},
        {Main, Offer::BuildingMinerStatue, InAppId::MinerStatueOffer, "thumbMinerStatue", "MinerStatueOffer",
         Screen::Building, 8, 211, true},
    };
    // Undefined is only a filler here, as the loop below puts in the event. Each of these offer
    // types therefore appears twice in the list, and type alone doesn't tell the two apart:
    // compare campaignType as well.
    constexpr Row kEventRows[] = {
        {Undefined, Offer::RedRockBooster, InAppId::RedRockBooster, "thumbMiner", "MinerOffer",
         Screen::Building, 1, 0, false},
        {Undefined, Offer::RedRockStarterPack, InAppId::RedRockStarterPack, "thumbRRStarter", "",
         Screen::RedRockPack, 2, 0, false},
        {Undefined, Offer::RedRockPack01, InAppId::RedRockPack01, "thumbRRPack1", "", Screen::RedRockPack, 3,
         0, true},
        {Undefined, Offer::RedRockPack02, InAppId::RedRockPack02, "thumbRRPack2", "", Screen::RedRockPack, 3,
         0, true},
        {Undefined, Offer::RedRockPack03, InAppId::RedRockPack03, "thumbRRPack3", "", Screen::RedRockPack, 3,
         0, true},
        {Undefined, Offer::RedRockPack04, InAppId::RedRockPack04, "thumbRRPack4", "", Screen::RedRockPack, 3,
         0, true},
        {Undefined, Offer::RedRockPack05, InAppId::RedRockPack05, "thumbRRPack3", "", Screen::RedRockPack, 3,
         0, true},
    };
    std::vector<OfferDefinition> offers;
    // Takes the campaign apart from the row, so that one row can serve several events.
    const auto add = [&offers](const Row& row, CampaignType campaign) {
        const std::string prefix = "prefab.offers.";
        std::string shopPanel = row.shopPanel;
        // The cliffs have a panel of their own for this offer: "MinerOffer" ends up as
        // "prefab.offers.CliffMinerOffer" there and as "prefab.offers.MinerOffer" in the rocks.
        if (shopPanel == "MinerOffer" && campaign == Cliffs) shopPanel = "CliffMinerOffer";
        // An empty shop panel stays empty. With the prefix alone it would look like a resource
        // name.
        offers.push_back({.campaignType = campaign,
                          .type = row.type,
                          .inAppId = row.product,
                          .controllerType = row.screen,
                          .homePanelResource = prefix + row.homeTile,
                          .shopPanelResource = shopPanel.empty() ? "" : prefix + shopPanel,
                          .valuePercent = row.value,
                          .homeOrder = row.homeOrder,
                          .showOnGameStart = row.onStart});
    };
    for (const Row& row : kRows) add(row, row.campaign);
    for (const CampaignType event : {Rocks, Cliffs})
        for (const Row& row : kEventRows) add(row, event);
    return offers;
}
}    // namespace

const std::vector<OfferDefinition>& OfferDefinition::All() {
    // A local static is initialized once, on the first call, even if threads race for it. The list
    // never changes afterwards, so references to its elements stay valid.
    static const std::vector<OfferDefinition> kOffers = CreateOffers();
    return kOffers;
}
