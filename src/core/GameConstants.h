#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "core/Language.h"

#include <array>
#include <string>
#include <string_view>

// What tunes the game and is neither game data nor remote configuration. Fixed for the whole run; a test may
// set a value before the game starts. Times are in seconds unless a name says otherwise.
class GameConstants {
public:
    // Rewarded ads and the gifts on the map.
    float adWelcomeBackMinIdleSeconds = 300;
    float adMineBoostDurationSeconds = 3600;    // of an older boost, which nothing gives any more
    float adMineBoostValue = 1.2f;              // likewise
    float adOnBootDelaySeconds = 10;
    std::array<int, 9> adHardCurrencyReward = {5, 5, 5, 5, 5, 5, 7, 7, 10};    // one is drawn
    int adHardCurrencyRewardLimitation = 100;    // gems given at which the chance of more reaches zero
    float adSoftCurrencyRewardProbability = 0.7f;
    // Coins: a share of the galaxy value, or so many seconds of mining, whichever is more; less without ads.
    float adSoftCurrencyGVRewardRate = 0.015f;
    std::array<float, 6> adSoftCurrencyTimeRewardDurationSeconds = {300, 320, 280, 340, 270, 380};
    float adSoftCurrencyRewardNoAdsScale = 0.5f;

    // Boosters.
    int maxInventoryOrcBoostCount = 20;
    int maxInventoryRefineryBoostCount = 20;
    int maxInventoryProductionBoostCount = 20;
    int orcBoosterAdsDailyLimit = 5;
    int refineryBoosterAdsDailyLimit = 5;
    int productionBoosterAdsDailyLimit = 5;
    int dailyNoAdsBoosterClaimLimit = 5;
    float dailyNoAdsBoostersCooldown = 600;
    int orcBoosterGeneratorCapacity = 5;
    int refineryBoosterGeneratorCapacity = 5;
    int productionBoosterGeneratorCapacity = 5;
    int boosterGenerationRateSeconds = 900;

    // Daily orders.
    int dailyOrdersCount = 5;
    int dailyOrdersBarsCountMin = 2;    // the rest are crafted items
    int dailyOrdersBarsCountMax = 3;
    int dailyOrdersCompletedReward = 25;    // gems for the whole set
    int dailyOrdersRefreshCost = 35;
    float dailyOrdersGlobalQtyMultiplier = 0.333f;
    std::array<float, 4> dailyOrdersRewardMultiplier = {1.5f, 2, 2.5f, 3};

    // Ore orb. The rewards are seconds of mining income.
    float oreOrbBootCooldownSeconds = 5;
    float oreOrbCooldownSeconds = 40;
    std::array<float, 4> oreOrbRewardMultiplier = {16, 20, 26, 34};
    std::array<float, 1> oreOrbRedRockRewardMultiplier = {60};    // in event campaigns

    // Simulation, time away and economy.
    float SimulationStepSeconds = 2;
    int MinIdleTimeSeconds = 3;             // time away must exceed this to count
    int MaxNoScreenIdleTimeSeconds = 30;    // below it nobody is welcomed back
    int BaseMaxSimulationTimeMinutes = 120;
    float ShipSpeedMultiplier = 1;
    CampaignType defaultCampaignType = CampaignType::Main;
    float campResetUnlockThreshold = 10000000;    // galaxy value from which the camp can be sold
    BigAmount premiumResetCost = 100;
    int64_t premiumResetMultiplier = 2;
    int FreeChestCooldownSeconds = 21600;
    int ManagerSlotPriceDelta = 50;
    int EventsSingleSpinCost = 5;
    float valorGenerationRateSeconds = 0.0208f;    // valor a second
    float valorGenerationCap = 30;

    // Presentation.
    int UnloadUnusedAssetsEachStateFrequency = 1;    // in activity entries; 0: never
    int MaxActivityTransitionHistory = 40;
    std::string_view ClientHomeButtonActivity = "HomeActivity";
    bool clientGameDataCachingEnabled = true;
    bool debugControlsEnabled = false;     // the developers' panel
    bool debugFPSCounterEnabled = true;    // only together with it
    Language FallbackLanguage = Language::English;
    int pointBurstPoolSize = 10;
    int ReferenceUIWidth = 1080;
    int ReferenceUIHeight = 1920;
    std::string_view ResourceMiner = "prefab.OrcMiner";
    std::string_view ResourcePorter = "prefab.OrcPorter";
    std::string_view ResourceOreOrb = "prefab.oreOrb";

    // The view file of a view class: "StorageView" is "ui.storageView". Empty for a class that has none.
    std::string GetViewResourceName(std::string_view viewClass) const;
};
