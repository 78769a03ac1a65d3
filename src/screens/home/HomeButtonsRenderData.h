#pragma once

#include "core/DateTime.h"
#include "engine/base/Services.h"
#include "screens/home/HomeButton.h"

#include <array>
#include <functional>
#include <optional>
#include <string>

class ABTestDomainController;
class CampaignDomainController;
class FeatureLockController;
class GameDataDomainController;
class NumberFormatUtil;
class RateUsDomainController;
class SeasonDomainController;
class ShopDomainController;
class TimedEventsController;
class TimeProvider;
class TournamentDomainController;
class WebPages;
enum class CampaignType;
struct GameVariant;

// A season, an event or a tournament, as its button on the home screen tells of it.
struct HomeNewsRenderData {
    bool isUpcoming = false;
    bool isCliffs = false;          // else rocks
    std::string number;             // of the season; of the event how many milestones are reached: "3/12"
    std::function<int()> rank{};    // none: the player has none yet
    std::function<std::string()> timeLeft{};    // none: it has no end yet
};

// What the buttons of the home screen show: which are there, and which have something new behind them.
struct HomeButtonsRenderData {
    struct State {
        bool isVisible = false, hasNews = false;
    };
    State& operator[](HomeButton button) { return states[static_cast<size_t>(button)]; }
    const State& operator[](HomeButton button) const { return states[static_cast<size_t>(button)]; }

    std::array<State, EnumCount<HomeButton>()> states;
    HomeNewsRenderData season, event, tournament;    // of those that are visible
    bool isOffline = false;                          // the server hasn't told the time yet

    class Factory;
};

class HomeButtonsRenderData::Factory {
public:
    HomeButtonsRenderData Create() const;

private:
    void AddSeason(HomeButtonsRenderData& data) const;
    void AddEvent(HomeButtonsRenderData& data) const;
    void AddTournament(HomeButtonsRenderData& data) const;
    std::function<std::string()> TimeUntil(std::function<std::optional<TimeSpan>()> timeLeft) const;

    Injected<ABTestDomainController> m_abTestDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<GameVariant> m_variant;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RateUsDomainController> m_rateUsDC;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<ShopDomainController> m_shopDC;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TimeProvider> m_timeProvider;
    Injected<TournamentDomainController> m_tournamentDC;
    Injected<WebPages> m_webPages;
};
