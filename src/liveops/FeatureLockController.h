#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <vector>

class CampaignDomainController;
class MineDomainController;
class TimeProvider;
class TutorialDomainController;

// What opens as the player gets on.
ENUM(LockableFeature, Undefined, HelpPanels, WelcomeBackScreen, DailyOrders, RuneStonesMain, Reset, Rover,
     BoostersButton, OffersHomeWidget, TournamentAccess, TournamentParticipation, EventAccess,
     EventParticipation, AutoSellButton, Market, Season, Relics, SkillTree, RuneStonesTribe,
     RuStoreSummerSale2026)

// Whether a feature is there now: asked anew each time, from the chapter, the campaign, the tutorial, the
// mines and the date.
class FeatureLockController {
public:
    bool IsFeatureUnlocked(LockableFeature feature) const;

    // Announces a feature once. What is locked doesn't depend on it.
    void UnlockFeature(LockableFeature feature);
    void Reset() { m_unlockedFeatures.clear(); }
    void _openFeature(LockableFeature feature);    // developers only: whatever the rules say
    Event<LockableFeature> onFeatureUnlocked;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<MineDomainController> m_mineDC;
    Injected<TimeProvider> m_timeProvider;
    Injected<TutorialDomainController> m_tutorialDC;
    std::vector<LockableFeature> m_unlockedFeatures;
    std::vector<LockableFeature> m_openedFeatures;    // by developers
};
