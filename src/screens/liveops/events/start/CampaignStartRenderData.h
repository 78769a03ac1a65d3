#pragma once

#include "core/CampaignType.h"
#include "engine/base/Enum.h"
#include "engine/base/Services.h"
#include "screens/liveops/leaderboard/LeaderboardRenderData.h"
#include "screens/liveops/pass/BattlePassRenderData.h"

#include <functional>
#include <optional>
#include <string>

class CampaignDomainController;
class FeatureLockController;
class GameDataDomainController;
class NumberFormatUtil;
class ShopDomainController;
class TimedEventsController;
class TimeProvider;

// An event as its popup shows it: announced, never entered, going on (seen from the main camp, or from
// within), or over.
struct CampaignStartRenderData {
    // Undefined: nothing is known of it.
    NESTED_ENUM(CampaignStartViewState, Undefined, Upcoming, FirstTimeOpen, Open, Close, ClaimReward)
    // Why there is no rank at this tier; empty where there is one.
    static std::string RankingRefusal(int tier, bool isOver);

    bool tutorialLocked = false;
    CampaignType campaignType = CampaignType::Undefined;
    std::string descriptionKey;
    CampaignStartViewState state = CampaignStartViewState::Undefined;
    std::function<std::string()> timeLeftFunc;
    bool isOwed = false;    // it is over, and there is something left to claim

    // Once the player was there.
    std::optional<BattlePassRenderData> track;
    bool isPassForSale = false;
    std::optional<LeaderboardRenderData> leaderboard;
    bool forceOpenPvpLeaderboard = false;

    int CurrentTier() const { return track ? track->currentTier : -1; }
    std::string RankingRefusal() const {
        return RankingRefusal(CurrentTier(), state == CampaignStartViewState::ClaimReward);
    }

    class Factory;
};

class CampaignStartRenderData::Factory {
public:
    CampaignStartRenderData Create(CampaignType event) const;

private:
    CampaignStartViewState StateOf(CampaignType event) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<ShopDomainController> m_shopDC;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TimeProvider> m_timeProvider;
};
