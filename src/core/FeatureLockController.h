#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Services.h"

class CampaignDomainController;
class MineDomainController;
class TimeProvider;

// What opens as the player gets on.
ENUM(LockableFeature, Undefined, HelpPanels, WelcomeBackScreen, DailyOrders, RuneStonesMain, Reset, Rover,
     BoostersButton, OffersHomeWidget, TournamentAccess, TournamentParticipation, EventAccess,
     EventParticipation, AutoSellButton, Market, Season, Relics, SkillTree, RuneStonesTribe,
     RuStoreSummerSale2026)

// Whether a feature is there now: asked anew each time, from the chapter, the campaign, the mines and the
// date.
class FeatureLockController {
public:
    explicit FeatureLockController(Services& services);
    bool IsFeatureUnlocked(LockableFeature feature) const;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<MineDomainController> m_mineDC;
    Injected<TimeProvider> m_timeProvider;
};
