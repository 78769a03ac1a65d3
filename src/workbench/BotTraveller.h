#pragma once

#include "core/CampaignType.h"
#include "engine/base/Services.h"

#include <optional>
#include <vector>

class ActionLinkEvents;
class AdService;
class CampaignDomainController;
class EntityControllerFactory;
class EventRewards;
class FeatureLockController;
class GameState;
class LootboxDomainController;
class TimedEventsController;
class TutorialDomainController;
class WelcomeBackController;
struct LootboxUnboxedContent;

// Takes the bot to events and back, and collects what they owe.
class BotTraveller {
public:
    std::optional<CampaignType> OpenEvent() const;    // that a player may join now
    void Travel(CampaignType where);                  // paid there for the time away, within a few frames
    void CollectRewards();                            // in the main camp

private:
    void ClaimMilestones(CampaignType event);
    void Open(const std::vector<LootboxUnboxedContent>& chests);

    Injected<AdService> m_ads;
    Injected<CampaignDomainController> m_campaign;
    Injected<EntityControllerFactory> m_controllers;
    Injected<EventRewards> m_rewards;
    Injected<FeatureLockController> m_features;
    Injected<GameState> m_gameState;
    Injected<ActionLinkEvents> m_links;
    Injected<LootboxDomainController> m_chests;
    Injected<TimedEventsController> m_events;
    Injected<TutorialDomainController> m_tutorial;
    Injected<WelcomeBackController> m_welcomeBack;
};
