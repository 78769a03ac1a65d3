/*
 * Says when each offer opens and closes. AddOfferEvents gives the events to the
 * TimedEventsController, whose updates reach them through TryToStart while they are closed and
 * TryToEnd while they are open. An event has one active handle at most, so of the offers that
 * share an event only one is open at a time. The Red Rock events also depend on each other and ask
 * or start one another through the controller, by handle.
 */
#include "liveops/offers/OfferEvents.h"

#include "core/Random.h"
#include "core/SessionPrefs.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEvent.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OfferDefinition.h"

#include <initializer_list>

namespace {
constexpr int kSunday = 0, kTuesday = 2, kThursday = 4, kSaturday = 6;

// The handles are the names of the enum, and their order is the index that Handle takes.
// Reordering the offers in a constructor changes what its event opens.
std::vector<std::string> HandlesOf(std::initializer_list<OfferType> offers) {
    std::vector<std::string> handles;
    for (const OfferType offer : offers) handles.push_back(EnumName(offer));
    return handles;
}

class OfferEvent : public TimedEvent {
public:
    // When the clocks go back, the next local midnight can be 25 hours away. With 24, CanEndAt
    // would refuse such an end when a game is loaded.
    TimeSpan LongestDuration() const override { return TimeSpan::FromHours(25); }    // a day in autumn

protected:
    explicit OfferEvent(std::initializer_list<OfferType> offers) : TimedEvent(HandlesOf(offers)) {}

    bool Stands(MapObjectType building) const { return m_buildingsDC->IsUnlocked(building); }
    bool IsLocalWeekday(std::initializer_list<int> days) const {
        const int today = m_timeProvider->ClientNow().GetParts().dayOfWeek;
        return Contains(days, today);
    }
    // A local time: SetActive turns it into UTC.
    DateTime NextLocalMidnight() const { return m_timeProvider->ClientNow().Date().AddDays(1); }

    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<TimedEventsController> m_timedEventsController;
};

// Offers one building until it stands.
class BuildingOfferEvent : public OfferEvent {
protected:
    BuildingOfferEvent(OfferType offer, MapObjectType building) : OfferEvent({offer}), m_building(building) {}

    virtual bool IsItsTurn() const { return true; }
    virtual std::optional<DateTime> NextEnd() const { return std::nullopt; }

    void TryToStart() override {
        // After a purchase the controller updates the event at once. The building has to be
        // unlocked by then, or the offer opens again right here.
        if (!Stands(m_building) && IsItsTurn()) SetActive(Handle(0), NextEnd());
    }
    void TryToEnd() override {
        if (Stands(m_building)) SetNotActive();
    }

private:
    MapObjectType m_building;
};

class NoAdsTE final : public BuildingOfferEvent {
public:
    NoAdsTE() : BuildingOfferEvent(OfferType::NoAds, MapObjectType::NoAds) {}
};

class NoAdsDiscountTE final : public BuildingOfferEvent {
public:
    // Shares its building with NoAdsTE, so whichever of the two is bought, both close.
    NoAdsDiscountTE() : BuildingOfferEvent(OfferType::NoAdsDiscount, MapObjectType::NoAds) {}

protected:
    bool IsItsTurn() const override {
        constexpr int kDays[] = {2, 5, 10, 25, 35, 45, 55, 65, 75, 85, 95};    // played
        return Contains(kDays, m_timeMetricsService->TotalDaysPlayed());
    }
    // A full day from the moment it opens, not until midnight. If the count of days played is
    // still in the list when it ends, it opens once more.
    std::optional<DateTime> NextEnd() const override { return m_timeProvider->ClientUTCTime().AddDays(1); }

private:
    Injected<TimeMetricsService> m_timeMetricsService;
};

class TowerBuildingOfferTE final : public BuildingOfferEvent {
public:
    TowerBuildingOfferTE() : BuildingOfferEvent(OfferType::BuildingTower, MapObjectType::Tower) {}

protected:
    // Asked only for opening. Once open, the offer stays open in other campaigns too, until the
    // tower stands.
    bool IsItsTurn() const override { return m_campaignDC->IsDefaultCampaign(); }
};

class AltarBuildingOfferTE final : public BuildingOfferEvent {
public:
    AltarBuildingOfferTE() : BuildingOfferEvent(OfferType::BuildingAltar, MapObjectType::Altar) {}

protected:
    bool IsItsTurn() const override { return m_campaignDC->IsDefaultCampaign(); }
};

class ThroneBuildingOfferTE final : public BuildingOfferEvent {
public:
    ThroneBuildingOfferTE() : BuildingOfferEvent(OfferType::BuildingThrone, MapObjectType::Throne) {}

protected:
    bool IsItsTurn() const override {
        // The throne comes last: both the tower and the altar have to stand.
        return m_campaignDC->IsDefaultCampaign() && Stands(MapObjectType::Tower) &&
               Stands(MapObjectType::Altar);
    }
};

// On Sundays.
class MinerStatueOfferTE final : public BuildingOfferEvent {
public:
    MinerStatueOfferTE() : BuildingOfferEvent(OfferType::BuildingMinerStatue, MapObjectType::MinerStatue) {}

protected:
    bool IsItsTurn() const override { return m_campaignDC->IsDefaultCampaign() && IsLocalWeekday({kSunday}); }
    std::optional<DateTime> NextEnd() const override { return NextLocalMidnight(); }
};

// For a day, three days a week, one of the buildings that the player doesn't have.
class ProBuildingsOfferTE final : public OfferEvent {
public:
    ProBuildingsOfferTE()
        : OfferEvent(
              {OfferType::BuildingBarracks, OfferType::BuildingTradeHall, OfferType::BuildingCauldron}) {}

protected:
    void TryToStart() override {
        // One of the two is enough; only a player with neither gets nothing.
        if (!Stands(MapObjectType::Tower) && !Stands(MapObjectType::Altar)) return;
        if (!IsLocalWeekday({kTuesday, kThursday, kSaturday})) return;
        std::vector<std::string> missing;
        for (size_t place = 0; place < std::size(kBuildings); ++place)
            if (!Stands(kBuildings[place])) missing.push_back(Handle(place));
        // The draw happens only while the event is closed, so the choice holds until midnight.
        // Once the building is bought and stands, another missing one can follow on the same day.
        if (!missing.empty()) SetActive(m_random->TakeRandom(missing), NextLocalMidnight());
    }
    // Bought elsewhere meanwhile.
    void TryToEnd() override {
        // Only the building on offer counts; the others may stand already.
        for (size_t place = 0; place < std::size(kBuildings); ++place)
            if (ActiveHandle() == Handle(place) && Stands(kBuildings[place])) return SetNotActive();
    }

private:
    // Place 0 here must belong to handle 0 in the constructor, and so on: both methods above use
    // one index for the two lists.
    static constexpr MapObjectType kBuildings[] = {MapObjectType::Barracks, MapObjectType::TradeHall,
                                                   MapObjectType::Cauldron};    // as the handles
    Injected<Random> m_random;
};

// Another one each day.
class BoostersOfferTE final : public OfferEvent {
public:
    BoostersOfferTE()
        : OfferEvent({OfferType::BoostersMine, OfferType::BoostersRefinery, OfferType::BoostersWorkshop,
                      OfferType::BoostersProduction, OfferType::BoostersCombo}) {}

protected:
    void TryToStart() override {
        // The key only prevents opening; an offer that is open already runs until midnight. The 5
        // is the number of handles in the constructor and has to change with them. The draw knows
        // nothing of the day before, so the same offer can come twice in a row.
        if (!m_sessionPrefs->HasKey(kBoostersOfferDisabled))
            SetActive(Handle(m_random->Next(5)), NextLocalMidnight());
    }

private:
    Injected<SessionPrefs> m_sessionPrefs;
    Injected<Random> m_random;
};

// What is sold in the event campaigns closes with the last of them.
class RedRockOfferEvent : public OfferEvent {
protected:
    explicit RedRockOfferEvent(std::initializer_list<OfferType> offers) : OfferEvent(offers) {}

    void TryToEnd() override {
        // One campaign is enough to keep the offer open: either its saved state still owes the
        // player something, or its event, whose handle is the name of the campaign type, is still
        // open.
        for (const CampaignType type : {CampaignType::Rocks, CampaignType::Cliffs})
            if ((m_gameState->StateExists(type) && !m_campaignDC->OwesNothing(type)) ||
                m_timedEventsController->IsOpen(EnumName(type)))
                return;
        SetNotActive();
    }

    Injected<MineDomainController> m_mineDC;

private:
    Injected<GameState> m_gameState;
};

// Has no rule for opening, and neither has the starter pack below: both wait for ForceStart or a
// saved game.
class RedRockBoosterTE final : public RedRockOfferEvent {
public:
    RedRockBoosterTE() : RedRockOfferEvent({OfferType::RedRockBooster}) {}
};

class RedRockStarterEvent final : public RedRockOfferEvent {
public:
    RedRockStarterEvent() : RedRockOfferEvent({OfferType::RedRockStarterPack}) {}

    void Purchased() override {
        SetNotActive();
        // The train opens by itself only while the starter pack is open, which has just ended.
        // Before mine 3 it has therefore not begun, and the purchase has to start it.
        if (!m_mineDC->IsMineUnlocked(3))
            m_timedEventsController->ForceStart(EnumName(OfferType::RedRockPack01));
    }
};

// One pack at a time. The next one comes with the next mine, or when one was bought.
class RedRockOffersTrain final : public RedRockOfferEvent {
public:
    RedRockOffersTrain()
        : RedRockOfferEvent({OfferType::RedRockPack01, OfferType::RedRockPack02, OfferType::RedRockPack03,
                             OfferType::RedRockPack04, OfferType::RedRockPack05}) {}

    void Purchased() override {
        // Read before closing: Place looks for the active handle and would find none afterwards.
        const size_t bought = Place();
        SetNotActive();
        // Buying the first or second pack leads to the third, buying the third or fourth to the
        // last. After the last the train closes.
        if (bought < kLast) SetActive(Handle(bought < 2 ? 2 : kLast));
    }

protected:
    void TryToStart() override {
        // Mine 4 already belongs to the second pack, so the first can't open any more once that is
        // unlocked.
        if (IsAtEvent() && m_mineDC->IsMineUnlocked(3) && !m_mineDC->IsMineUnlocked(4) &&
            m_timedEventsController->IsOpen(EnumName(OfferType::RedRockStarterPack)))
            SetActive(Handle(0));
    }
    void TryToEnd() override {
        // This may close the train, and then Place must not be called; hence the check that
        // follows.
        RedRockOfferEvent::TryToEnd();
        if (!IsActive() || !IsAtEvent()) return;    // other mines open no packs
        size_t place = Place();
        // From the first pack with mines 4 and 5 unlocked, place goes from 0 to 2, the third pack,
        // and stops there for want of mine 6. It only moves forward, so a pack reached early by a
        // purchase isn't taken back.
        while (place < kLast && m_mineDC->IsMineUnlocked(static_cast<int>(place) + kMineOfSecondPack))
            ++place;
        // Changes the handle without closing in between, which Update still reports as a change.
        if (place != Place()) SetActive(Handle(place));
    }

private:
    static constexpr size_t kLast = 4;
    static constexpr int kMineOfSecondPack = 4;

    // While it lasts: who stays on after it stands among last week's mines.
    bool IsAtEvent() const {
        const CampaignType campaign = m_campaignDC->CurrentCampaignType();
        return (campaign == CampaignType::Rocks || campaign == CampaignType::Cliffs) &&
               !m_campaignDC->CurrentCampaign().IsEventOver();
    }
    // Only while open: with an empty handle the search would run past the last one.
    size_t Place() const {
        size_t place = 0;
        while (Handle(place) != ActiveHandle()) ++place;
        return place;
    }
};
}    // namespace

// The order is also that of the updates. The starter pack comes before the train, so the train
// sees in the same round whether it is open.
void AddOfferEvents(Services& services, TimedEventsController& timedEvents) {
    timedEvents.AddTimedEvent(services.Make<NoAdsTE>());
    timedEvents.AddTimedEvent(services.Make<NoAdsDiscountTE>());
    timedEvents.AddTimedEvent(services.Make<TowerBuildingOfferTE>());
    timedEvents.AddTimedEvent(services.Make<AltarBuildingOfferTE>());
    timedEvents.AddTimedEvent(services.Make<ThroneBuildingOfferTE>());
    timedEvents.AddTimedEvent(services.Make<MinerStatueOfferTE>());
    timedEvents.AddTimedEvent(services.Make<ProBuildingsOfferTE>());
    timedEvents.AddTimedEvent(services.Make<BoostersOfferTE>());
    timedEvents.AddTimedEvent(services.Make<RedRockBoosterTE>());
    timedEvents.AddTimedEvent(services.Make<RedRockStarterEvent>());
    timedEvents.AddTimedEvent(services.Make<RedRockOffersTrain>());
}
