#pragma once

#include "data/CampaignType.h"
#include "economy/Campaign.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>
#include <string>

class ABTestDomainController;
class GameConstants;
class GameDataDomainController;
class GameState;

// Knows which campaign is being played, and answers for those that aren't from what is saved of them. Its
// events are those of the current campaign: listeners stay when it changes.
class CampaignDomainController {
public:
    explicit CampaignDomainController(Services& services);
    void Initialize();

    Campaign& CurrentCampaign() const { return *m_currentCampaign; }    // there is one from Initialize on
    CampaignType CurrentCampaignType() const { return m_currentCampaign->GetCampaignType(); }
    bool IsDefaultCampaign() const;

    // Puts a fresh campaign in place of the current one. Everything else about a switch is up to GameState.
    void SetCampaign(CampaignType type);

    // The name of the time in which an event campaign is announced.
    static std::string EventUpcomingHandle(CampaignType type) { return EnumName(type) + "EventUpcoming"; }

    // Of a campaign that isn't being played: from its saved state, or 0.
    BigAmount GetVictoryPoints(CampaignType type) const;
    int GetCurrentAreaIndex(CampaignType type) const;

    Event<> onAreaReset;
    Event<int> onNextAreaActivate;

private:
    Services& m_services;
    Injected<GameConstants> m_gameConstants;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<ABTestDomainController> m_abTestDC;
    Injected<GameState> m_gameState;
    Injected<InventoryDomainController> m_inventoryDC;

    std::unique_ptr<Campaign> m_currentCampaign;
    Subscriptions m_campaignEvents;
};
