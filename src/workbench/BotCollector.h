#pragma once

#include "engine/base/Services.h"

class BoostersDomainController;
class CampaignDomainController;
class CustomCampaignController;
class EventWheel;
class GemUpgradesDomainController;
class InventoryDomainController;
class LootboxDomainController;
class MineDomainController;
class OffersDomainController;
class SeasonDomainController;
class ShopDomainController;
class TasksDomainController;

// The keen side of the bot: takes whatever a day has to offer. Watches every ad, runs boosters, turns the
// roulette, saves its shells for buildings, plays the season, and at events the quest board, the wheel and
// their upgrades.
class BotCollector {
public:
    void Play();
    int GemsToSave() const;    // for the next upgrade that lasts

private:
    void WatchAds();
    void UseBoosters();
    int BestMineWithoutBoost() const;    // 0 if all are boosted
    void TurnRoulette();
    int CheapestGemUpgrade() const;    // -1 if all are dearer than they are worth
    void BuyGemUpgrades();
    void SpendShells();
    void PlaySeason();
    void PlayEvent(CustomCampaignController& event);
    bool BuyEventUpgrade(CustomCampaignController& event);

    Injected<CampaignDomainController> m_campaign;
    Injected<InventoryDomainController> m_inventory;
    Injected<BoostersDomainController> m_boosters;
    Injected<MineDomainController> m_mines;
    Injected<LootboxDomainController> m_chests;
    Injected<ShopDomainController> m_shop;
    Injected<OffersDomainController> m_offers;
    Injected<GemUpgradesDomainController> m_gemUpgrades;
    Injected<SeasonDomainController> m_season;
    Injected<TasksDomainController> m_questBoard;
    Injected<EventWheel> m_wheel;
};
