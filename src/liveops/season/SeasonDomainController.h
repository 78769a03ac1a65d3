#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/shop/ShopPacks.h"
#include "progression/chests/Lootbox.h"

#include <memory>
#include <optional>
#include <vector>

class CampaignDomainController;
class EventNotifierSystem;
class FeatureLockController;
class GameDataDomainController;
class GameState;
class InventoryDomainController;
class LootboxDomainController;
class PermanentTreeDomainController;
class Season;
class TelemetryDispatch;
class TimeProvider;
class ValorGeneratorDomainController;
struct SeasonDefinition;

// Seasons follow one another by the calendar. A player's first one begins when they have come far enough.
// What nobody has claimed of a season is paid at its end. All the same it is remembered: if only a clock was
// wrong, the calendar comes back, and the season goes on with its points, its pass and all that was claimed.
class SeasonDomainController {
public:
    SeasonDomainController();
    ~SeasonDomainController();
    void Initialize();

    Season* CurrentSeason() const {
        return m_currentSeason.get();
    }    // none before the first, after the last
    bool IsSeasonUnlocked() const;
    void SetPassPurchased();    // of the current season

    // Priced in season tokens. A pack of Undefined is a chest with that number. Lore is sold while there are
    // traditions to learn.
    std::vector<CurrencyPack> ShopPacks() const;
    struct Purchase {
        Currency currency{};                             // in the wallet already
        std::optional<LootboxUnboxedContent> chest{};    // to be granted in the same step
    };
    // None, and nothing changes, without enough tokens and when none is left.
    std::optional<Purchase> BuyPack(int index);

    Json GetJSON() const;    // absent without a season
    void PopulateJSON(const Json& saved);
    const Json& SeasonsLeftBehind() const { return m_leftBehind; }
    void SetSeasonsLeftBehind(Json saved) { m_leftBehind = std::move(saved); }

    Event<> onTaskStateChanged;
    Event<> onNewTasks;                 // a day of the season has begun
    Event<> onSeasonChanged;            // one has ended or begun; there may be none
    Event<Currency> onPassPurchased;    // with the tokens that it paid

private:
    const SeasonDefinition* GetCurrentSeasonDef() const;
    void HandleGameStateLoaded();
    void FollowCalendar();
    void StartSeason(const SeasonDefinition& definition);
    void SetSeason(std::unique_ptr<Season> season);
    std::unique_ptr<Season> Restore(const Json& saved) const;    // none if there is no such season
    void LeaveSeason();
    void PayFinishedSeasons();

    Services& m_services = Services::Current();
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<TimeProvider> m_timeProvider;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameState> m_gameState;
    Injected<FeatureLockController> m_featureLockController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<PermanentTreeDomainController> m_traditions;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;

    std::unique_ptr<Season> m_currentSeason;
    Json m_leftBehind;    // as saved, in the order in which they were left
    Subscriptions m_seasonEvents, m_firstLoad, m_subscriptions;
};
