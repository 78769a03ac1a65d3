#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

class CampaignDomainController;
class InventoryDomainController;
class ProfileController;
class TournamentDomainController;
class UnseenRewards;
class ViewController;

// Sells the camp for good, for the screens that cover it: it is saved before they tell anything. The EXP that
// it has brought stays off the counter until it flies there at home.
class CampSale {
public:
    BigAmount Sell(bool moveToNextArea, bool premiumReward);    // answers the EXP

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ProfileController> m_profileController;
    Injected<TournamentDomainController> m_tournamentDC;
    Injected<UnseenRewards> m_unseenRewards;
    Injected<ViewController> m_viewController;
};
