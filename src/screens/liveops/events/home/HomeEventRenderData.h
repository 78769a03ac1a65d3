#pragma once

#include "data/Reward.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class CampaignDomainController;
class InventoryDomainController;
class NumberFormatUtil;

// How far the player has come in the event where they are.
struct HomeEventRenderData {
    std::function<std::string()> timeLeftFunc;
    bool maxTierReached = false;
    int currentTier = 0;    // milestones reached
    int totalTiers = 0;
    float tierProgress = 0;    // to the next one, 0 to 1; 1 after the last
    BigAmount victoryPoints, victoryPointsTarget;
    RewardPtr displayReward;    // to be taken, or next; none after the last
    bool rewardClaimAvailable = false;

    class Factory;
};

class HomeEventRenderData::Factory {
public:
    HomeEventRenderData Create() const;    // empty outside events

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
};
