#pragma once

#include "core/CampaignType.h"
#include "engine/base/Enum.h"
#include "liveops/shop/InAppId.h"

#include <string>
#include <vector>

// The names are also those under which TimedEventsController knows whether an offer is open.
ENUM(OfferType, Undefined, NoAds, NoAdsDiscount, BuildingTower, BuildingAltar, BuildingThrone,
     BuildingBarracks, BuildingTradeHall, BuildingCauldron, BoostersMine, BoostersRefinery, BoostersWorkshop,
     BoostersProduction, BoostersCombo, Gems1, Gems2, Valor, EXP, RedRockBooster, RedRockStarterPack,
     RedRockPack01, RedRockPack02, RedRockPack03, RedRockPack04, RedRockPack05, BuildingMinerStatue)

// The screen that shows it.
ENUM(OfferControllerType, Undefined, NoAds, Building, Boosters, GemsDiscount, Valor, Exp, RedRockPack)

// Something that is sold for shells as long as it is open.
struct OfferDefinition {
    CampaignType campaignType = CampaignType::Undefined;    // Undefined: in every campaign
    OfferType type = OfferType::Undefined;
    InAppId inAppId = InAppId::Undefined;
    OfferControllerType controllerType = OfferControllerType::Undefined;
    std::string homePanelResource;
    std::string shopPanelResource;    // empty: not in the shop
    int valuePercent = 0;             // what its screen claims; 0 for nothing
    int homeOrder = 0;                // which to show first when the game starts
    bool showOnGameStart = false;

    bool ShowInShop() const { return !shopPanelResource.empty(); }
    bool IsFor(CampaignType campaign) const {
        return campaignType == CampaignType::Undefined || campaignType == campaign;
    }

    static const std::vector<OfferDefinition>& All();
};
