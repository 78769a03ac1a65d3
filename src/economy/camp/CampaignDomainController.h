#pragma once

#include "core/CampaignType.h"
#include "data/definitions/Leaderboard.h"
#include "economy/camp/Campaign.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>
#include <optional>
#include <string>

class ABTestDomainController;
class BattlePassRewardTable;
class GameConstants;
class GameDataDomainController;
class GameState;
class LeaderboardService;
class TimeMetricsService;
class TimeProvider;
class TimedEventsController;
struct GameVariant;

// Knows which campaign is being played, and answers for those that aren't from what is saved of them. Its
// events are those of the current campaign: listeners stay when it changes.
class CampaignDomainController {
public:
    void Initialize();

    Campaign& CurrentCampaign() const { return *m_currentCampaign; }    // there is one from Initialize on
    CampaignType CurrentCampaignType() const { return m_currentCampaign->GetCampaignType(); }
    bool IsDefaultCampaign() const;

    // Puts a fresh campaign in place of the current one. Everything else about a switch is up to GameState.
    void SetCampaign(CampaignType type);

    // The name of the time in which an event campaign is announced.
    static std::string EventUpcomingHandle(CampaignType type) { return EnumName(type) + "EventUpcoming"; }

    // Whether the player has a camp at that event, or is still owed something for it. Passed over are a camp
    // whose event is over and owes nothing, and one that was saved by a clock that was wrong: it counts again
    // when its date has come, or goes on in an event of its kind that opens before.
    bool HasCamp(CampaignType type) const;
    // Its event is over, and nothing is left to claim: no milestone, and no prize for the rank. The camp
    // stays until the next event of its kind is entered: perhaps the clock is ahead.
    bool OwesNothing(CampaignType type) const;
    // Whether it is open, and such a camp makes room for another one when the player enters it.
    bool BeginsAnew(CampaignType type) const;

    // An event stays active until the player has claimed its rewards.
    bool IsCampaignUpcoming(CampaignType type) const;
    bool IsCampaignActive(CampaignType type) const;
    bool IsCampaignUpcomingOrActive(CampaignType type) const {
        return IsCampaignUpcoming(type) || IsCampaignActive(type);
    }
    // Of the events; Main if there is none. The first to be offered may be over, and only pay.
    CampaignType GetMostImportantCampaign() const;
    CampaignType GetCampaignToPlay() const;
    void DestroyAllCampaigns();    // of the calendar, with what is saved of them

    // In an event these tell of that event, whichever is asked for. In the main campaign they tell of the
    // saved state of the one that is asked for.
    DateTime GetCampaignEndTime(CampaignType type) const;    // UTC; now if nothing is known of it
    BigAmount GetVictoryPoints(CampaignType type) const;
    // None if nothing is saved of it. From the main campaign it is a copy: SaveRewardTable keeps what was
    // claimed.
    std::shared_ptr<BattlePassRewardTable> GetRewardTable(CampaignType type) const;
    void SaveRewardTable(CampaignType type, const BattlePassRewardTable& table);
    void SetPassPurchased(CampaignType type);    // not of a camp that owes nothing: it would come back
    RewardTable<TournamentReward> GetPVPRewardTable(CampaignType type) const;
    std::optional<Leaderboard> GetLeaderboard(CampaignType type) const;    // none if nothing is saved of it

    int GetCurrentAreaIndex(CampaignType type) const;
    void TriggerEventPlayerRankCalculated(CampaignType type, int rank) {
        onEventRankCalculated.Raise(type, rank);
    }

    Event<> onAreaReset;
    Event<int> onNextAreaActivate;
    Event<int> onEventRouletteSpinned;    // so many times
    Event<int> onEventTierReached;
    Event<CampaignType, int> onEventRankCalculated;    // the final one

private:
    using Question = bool (CampaignDomainController::*)(CampaignType type) const;
    // Of the calendar: the first of which the first question is true, else the second, and so on.
    CampaignType FindEvent(std::initializer_list<Question> questions) const;
    bool IsEventOpen(CampaignType type) const;    // by the calendar
    bool IsEventPlayed(CampaignType type) const { return IsEventOpen(type) && HasCamp(type); }
    std::optional<DateTime> GetSavedEnd(CampaignType type) const;
    DateTime GetCalendarEnd(CampaignType type) const;
    DateTime GetCampEnd(CampaignType type) const;    // by the calendar if a wrong clock has saved it

    Services& m_services = Services::Current();
    Injected<GameConstants> m_gameConstants;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<ABTestDomainController> m_abTestDC;
    Injected<GameVariant> m_variant;
    Injected<GameState> m_gameState;
    Injected<InventoryDomainController> m_inventoryDC;

    Injected<TimedEventsController> m_timedEventsController;
    Injected<TimeProvider> m_timeProvider;
    Injected<TimeMetricsService> m_timeMetrics;
    Injected<LeaderboardService> m_leaderboardService;

    std::unique_ptr<Campaign> m_currentCampaign;
    Subscriptions m_subscriptions, m_campaignEvents;
};
