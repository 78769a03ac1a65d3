#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/shop/ShopPacks.h"

#include <memory>
#include <vector>

class CampaignDomainController;
class CooldownController;
class FeatureLockController;
class GameDataDomainController;
class GameState;
class Season;
class TimeProvider;
struct SeasonDefinition;

// Seasons follow one another by the calendar. A player's first one begins when they have come far enough.
// What nobody has claimed of a season is paid at its end.
class SeasonDomainController {
public:
    explicit SeasonDomainController(Services& services);
    ~SeasonDomainController();
    void Initialize();

    Season* CurrentSeason() const {
        return m_currentSeason.get();
    }    // none before the first, after the last
    bool IsSeasonUnlocked() const;
    void SetPassPurchased();    // of the current season

    // Price in season tokens. The screen pays: seconds of valor for minutes of it, and chest 2 for a pack of
    // Undefined.
    static const std::vector<CurrencyPack>& ShopPacks();

    Json GetJSON() const;    // absent without a season
    void PopulateJSON(const Json& saved);

    Event<> onTaskStateChanged;
    Event<> onSeasonChanged;            // one has ended; there may be a next one
    Event<Currency> onPassPurchased;    // with the tokens that it paid

private:
    const SeasonDefinition* GetCurrentSeasonDef() const;
    void TryStartNewSeason();
    void StartSeason();
    void InitSeason(std::unique_ptr<Season> season);
    void CloseFinishedSeason();
    void UpdateSeason();
    void HandleGameStateLoaded();

    Services& m_services;
    Injected<CooldownController> m_cooldownController;
    Injected<TimeProvider> m_timeProvider;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameState> m_gameState;
    Injected<FeatureLockController> m_featureLockController;

    std::unique_ptr<Season> m_currentSeason;
    Subscriptions m_seasonEvents, m_firstLoad, m_subscriptions;
};
