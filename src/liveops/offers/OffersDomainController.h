#pragma once

#include "core/Currency.h"
#include "core/DateTime.h"
#include "core/MapObjectID.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "liveops/offers/OfferDefinition.h"

#include <optional>
#include <set>
#include <vector>

class CampaignDomainController;
class FeatureLockController;
class InventoryDomainController;
class PaymentNotices;
class SessionPrefs;
class TelemetryDispatch;
class TimedEventsController;

// What is offered for shells here and now, and what a paid offer gives. When an offer opens and closes is
// up to its timed event.
class OffersDomainController {
public:
    void Initialize();    // after the event campaigns and the tournament

    std::vector<const OfferDefinition*> GetActiveOffers() const;    // of the current campaign
    // So many places behind an active offer, round and round; none behind any other, or if it is alone.
    std::optional<OfferType> GetOfferBehind(OfferType type, int step) const;
    const OfferDefinition* GetOffer(OfferType type) const;    // the first one; none for some types
    bool IsOfferActive(OfferType type) const;
    std::optional<TimeSpan> GetTimeLeft(OfferType type) const;    // none if it is closed or has no end
    std::optional<DateTime> GetEventEnd(OfferType type) const;    // none if it isn't for the event alone
    bool HasEndTime(OfferType type) const { return GetTimeLeft(type).has_value(); }
    std::vector<OfferType> GetActiveOffersToShowOnGameStart() const;    // the most important first
    bool HasActiveOffersToShowOnGameStart() const { return !GetActiveOffersToShowOnGameStart().empty(); }
    // The first of them that hasn't greeted the player yet. Each does so once, until the game is closed.
    std::optional<OfferType> TakeGreeting();

    std::optional<Currency> GetBonus(InAppId inAppId) const;         // gems that come with a building
    std::optional<InAppId> IsSaleAvailable(OfferType type) const;    // the product to sell it as, in a sale
    // False for what belongs to another campaign, and for an event's once it is over.
    bool IsSoldHere(InAppId inAppId) const;
    InAppId GetProduct(OfferType type) const;    // as which it is sold today; Undefined if there is none
    std::vector<Currency> GetPackContent(InAppId inAppId) const;    // what it pays beside buildings
    static MapObjectType GetMapObjectType(OfferType type);          // the building it stands for

    void ForceStop(CampaignType campaign);    // closes what belongs to events alone, unless one is open

    // After a purchase. Its building stands already.
    void ApplyOfferInApp(InAppId inAppId);

    Event<> onOfferStateChanged;    // some offer may have opened or closed

private:
    void Deactivate(InAppId inAppId);
    CampaignType CampaignOfOffers() const;
    bool IsInRedRockCampaign() const;
    void Pay(const Currency& currency, bool isBuildingBonus);

    Services& m_services = Services::Current();
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<PaymentNotices> m_paymentNotices;
    Injected<SessionPrefs> m_sessionPrefs;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<FeatureLockController> m_featureLockController;
    std::set<OfferType> m_greeted;
    Subscriptions m_subscriptions;
};
