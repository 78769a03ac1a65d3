#pragma once

#include "core/CampaignType.h"
#include "core/Currency.h"
#include "core/DateTime.h"
#include "core/ItemType.h"
#include "data/BattlePassRewardTable.h"
#include "data/RewardTable.h"
#include "data/definitions/AreaDefinition.h"
#include "data/definitions/TournamentReward.h"

#include <algorithm>
#include <string>
#include <vector>

ENUM(ShopSection, Undefined, OffersShop, BuildingsShop, SpinTokensShop, ValorGenerator, ValorShop, Resources,
     EventResources, RouletteShop, ChestShop, BoostersShop, GemUpgrades, GemShop)

// A campaign: its chapters, what it starts with, and which features it has.
struct CampaignDefinition {
    NESTED_ENUM(TaskMode, UNDEFINED, ORDERS, TASKS)    // what moves it on
    NESTED_ENUM(FeatureMode, Independent, Shared, Disabled)

    CampaignType campaignType = CampaignType::Undefined;
    std::string nameKey, descriptionKey;
    std::vector<AreaDefinition> areas;
    std::vector<Currency> initialCurrency;    // once, at a fresh start
    std::vector<Currency> resetCurrency;      // at a fresh start and after every camp sale
    ItemMap resetItems;                       // likewise
    std::string worldMapResourceName;
    std::vector<CurrencyType> homeCurrencies;
    TaskMode taskMode = TaskMode::UNDEFINED;
    FeatureMode runesAndAcademyMode = FeatureMode::Independent;
    FeatureMode boostersMode = FeatureMode::Independent;
    std::vector<ShopSection> shopSections;
    float mineIdleTimeMultiplier = 1;                   // share of the longest time away for which mines dig
    std::vector<BattlePassRewardTableEntry> rewards;    // events: milestones
    std::vector<RewardTableEntry<TournamentReward>> pvprewards;    // events: ranks
    TimeSpan duration = TimeSpan::FromHours(48);
    TimeSpan upcomingDuration = TimeSpan::FromHours(24);    // announced so long before

    int AreasCount() const { return static_cast<int>(areas.size()); }
    bool HasShopSection(ShopSection section) const {
        return std::find(shopSections.begin(), shopSections.end(), section) != shopSections.end();
    }
};
