#pragma once

#include "core/Currency.h"
#include "data/definitions/CampaignDefinition.h"
#include "engine/base/Services.h"
#include "liveops/shop/ShopPacks.h"
#include "liveops/shop/ShopRouletteController.h"
#include "screens/economy/buildings/BuildingShopTileRenderData.h"
#include "screens/liveops/offers/OfferRenderData.h"
#include "screens/liveops/shop/PremiumCurrencyShopItemRenderData.h"
#include "screens/progression/chests/LootboxRenderData.h"

#include <array>
#include <functional>
#include <map>
#include <string>
#include <vector>

class AdDomainController;
class BoostersDomainController;
class BuildingsDomainController;
class CampaignDomainController;
class FeatureLockController;
class GameConstants;
class GemUpgradesDomainController;
class LootboxDomainController;
class NumberFormatUtil;
class RoomDomainController;
class ShopDomainController;
class TimedCounter;
class ValorGeneratorDomainController;

struct GemUpgradeRenderData {
    int index = 0;    // among the upgrades
    std::string nameKey;
    int level = 0, maxLevel = 0;
    float value = 1, nextValue = 1;    // factors
    int price = 0;                     // gems
};

// All that the shop shows. It is made anew whenever something in it has changed; only the clocks go on by
// themselves.
struct ShopRenderData {
    using TimeText = std::function<std::string()>;

    std::vector<ShopSection> shopSections;    // of the campaign
    bool springSale = false;
    bool noAdsEnabled = false, adAvailable = false;

    std::vector<OfferRenderData> offersRenderData;
    std::vector<std::shared_ptr<BuildingShopTileRenderData>> buildings;    // in the order of the tiles
    std::map<ShopSection, std::vector<CurrencyPack>> currencyPacks;
    std::vector<std::shared_ptr<LootboxRenderData>> lootboxRenderData;
    std::vector<GemUpgradeRenderData> gemUpgrades;
    std::vector<std::shared_ptr<PremiumCurrencyShopItemRenderData>> premiumCurrencyData;

    // Something free, so often a day.
    struct Gift {
        bool isAvailable = false;
        int claimedCount = 0, maxCount = 0;
        TimeText nextIn;    // while it isn't there
    };
    Gift freeSpinTokens, adSpinTokens, dailyNoAdsBoosters;
    Gift orcBoosterAds, productionBoosterAds;    // these wait for nothing but the next day

    int freebieCount = 0;
    TimeText nextFreebieIn;    // none while all are there

    struct ValorGenerator {
        // Of an hour and of the drum's room: the sum, what it does by itself, with runes, with the statue.
        std::array<std::string, 8> properties;
        BigAmount generated, capacity;
    } valor;

    struct BoosterPack {
        BigAmount count;    // of each booster
        int price = 0;
    };
    std::vector<BoosterPack> boosterPacks;

    enum class Spin { Free, ForAd, ForGems };
    struct Roulette {
        ShopRouletteController::Prizes prizes;
        Spin nextSpin = Spin::Free;
        int gemPrice = 0;
        TimeText freeSpinIn;    // none while it is there
    } roulette;

    class Factory;
};

class ShopRenderData::Factory {
public:
    ShopRenderData Create() const;

private:
    std::vector<std::shared_ptr<BuildingShopTileRenderData>> CreateBuildings() const;
    std::map<ShopSection, std::vector<CurrencyPack>> CreateCurrencyPacks() const;
    std::vector<GemUpgradeRenderData> CreateGemUpgrades() const;
    Gift CreateSpinTokenGift(const TimedCounter& claims) const;
    Gift CreateDailyBoosters() const;
    ValorGenerator CreateValorGenerator() const;
    Roulette CreateRoulette() const;
    TimeText Countdown(std::function<TimeSpan()> timeLeft) const;

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<BuildingShopTileRenderData::Factory> m_buildingTileFactory;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<GameConstants> m_gameConstants;
    Injected<GemUpgradesDomainController> m_gemUpgradesDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<LootboxRenderData::Factory> m_lootboxFactory;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<OfferRenderData::Factory> m_offerFactory;
    Injected<PremiumCurrencyShopItemRenderData::Factory> m_shopItemFactory;
    Injected<RoomDomainController> m_roomDC;
    Injected<ShopDomainController> m_shopDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
};
