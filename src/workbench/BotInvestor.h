#pragma once

#include "engine/base/Services.h"

#include <string>

class BeaconDomainController;
class CampaignDomainController;
class InventoryDomainController;
class LootboxDomainController;
class Manager20DomainController;
class PerkDomainController;
class PermanentTreeDomainController;
class RoomDomainController;
class ShopDomainController;
class ValorGeneratorDomainController;
struct LootboxUnboxedContent;

// The side of the bot that thinks beyond this camp. Takes what is there for nothing, buys chests for its
// gems, and puts everything into chiefs, runes, traditions, perks and the beacon, the cheapest step first.
class BotInvestor {
public:
    void Play();
    void SaveGems(int count) { m_savings = count; }    // for something better than chests
    std::string Possessions() const;                   // for people

private:
    void CollectPresents();
    void OpenChests();
    void Open(const LootboxUnboxedContent& chest);
    void PromoteChiefs();
    void CarveRunes();
    void FeedBeacon();
    void SpendTokens();

    Injected<CampaignDomainController> m_campaign;
    Injected<InventoryDomainController> m_inventory;
    Injected<ShopDomainController> m_shop;
    Injected<ValorGeneratorDomainController> m_valorDrum;
    Injected<LootboxDomainController> m_chests;
    Injected<Manager20DomainController> m_chiefs;
    Injected<RoomDomainController> m_runes;
    Injected<BeaconDomainController> m_beacon;
    Injected<PermanentTreeDomainController> m_traditions;
    Injected<PerkDomainController> m_perks;
    int m_savings = 0;    // Premium
};
