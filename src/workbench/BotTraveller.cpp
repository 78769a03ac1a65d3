/*
 * Moves the bot between the main camp and events and collects event rewards, by calling the
 * controllers directly where a player would press buttons. Travel only starts a journey; the rest
 * happens in a callback on arrival, so the caller must let frames pass. CollectRewards treats
 * running and finished events differently, but both ways end in Open.
 */
#include "workbench/BotTraveller.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/EventRewards.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tasks/ActionLinkEvents.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"
#include "progression/chests/LootboxDomainController.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/liveops/events/travel/CampaignLoad.h"
#include "services/ads/AdService.h"

namespace {
// In order of preference: if both are open, the first is visited.
constexpr CampaignType kEvents[] = {CampaignType::Rocks, CampaignType::Cliffs};
}

// Although const, this may move the tutorial on: a dialog would otherwise wait for somebody to
// read it.
std::optional<CampaignType> BotTraveller::OpenEvent() const {
    const TutorialStep* step = m_tutorial->CurrentStep();
    if (step && step->Definition().type == TutorialStepType::DIALOG)
        m_links->onTaskActionLinkExecutionStart.Raise();    // has read the news
    if (!m_features->IsFeatureUnlocked(LockableFeature::EventParticipation)) return {};
    for (const CampaignType event : kEvents)
        if (m_events->IsActive(EnumName(event))) return event;
    return {};
}

void BotTraveller::Travel(CampaignType where) {
    const auto journey = m_controllers->Create<CampaignLoadController>();
    auto there = std::make_shared<CampaignLoadController::TransitionData>();
    there->campaignType = where;
    // Runs on arrival, in place of the usual next step. The ad signal has to come before the
    // welcome-back controller is enabled, or the pay wouldn't be silent.
    there->overrideNextActivityEnterAction = [this, journey] {
        journey->Shutdown();
        m_ads->onAdStarted.Raise();                  // nobody reads the news: paid in silence, as after an ad
        m_welcomeBack->EnableController(nullptr);    // as the home screen does
    };
    journey->Initialize(there);
}

void BotTraveller::CollectRewards() {
    for (const CampaignType event : kEvents) {
        // An event that was never entered has no state and owes nothing.
        if (!m_gameState->StateExists(event)) continue;
        if (m_events->IsActive(EnumName(event)))
            ClaimMilestones(event);
        else if (const auto paid = m_rewards->ClaimEverything(event))
            Open(paid->chests);
    }
}

void BotTraveller::ClaimMilestones(CampaignType event) {
    const auto milestones = m_campaign->GetRewardTable(event);
    // Without a table this is -1, and the loop claims nothing. With tier 2 reached it asks for 0,
    // 1 and 2, again at each visit; a tier that answers with nothing is passed over.
    const int reached = milestones ? milestones->GetCurrentTier(m_campaign->GetVictoryPoints(event)) : -1;
    for (int tier = 0; tier <= reached; ++tier)
        if (const auto paid = m_rewards->Claim(event, EventRewards::Track::Free, tier)) Open(paid->chests);
}

void BotTraveller::Open(const std::vector<LootboxUnboxedContent>& chests) {
    for (const LootboxUnboxedContent& chest : chests) m_chests->Grant(chest);
    // One notice for all chests together, after the last has been granted.
    m_chests->NotifyChestsOpened(static_cast<int>(chests.size()));
}
