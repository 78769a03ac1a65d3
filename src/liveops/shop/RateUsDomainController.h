#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class CampaignDomainController;
class OrderDomainController;

// When the player may be asked what they think of the game, and what they said. Once they have answered, or
// don't want to, nobody asks again.
class RateUsDomainController {
public:
    void Initialize();

    int UserRating() const { return m_rating; }    // stars; -1: not rated
    bool GameWasRated() const { return m_rating >= 0; }
    bool Declined() const { return m_rateUsDeclined; }
    bool AppearConditionReached() const;    // the first orders are nearly done
    bool RateUsAvailable() const { return !GameWasRated() && !Declined() && AppearConditionReached(); }

    void SetGameWasRated(int rating);
    void SetRateUsDeclined();

    Event<bool> onRateUsAvailabilityChanged;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<OrderDomainController> m_orderDC;
    int m_rating = -1;
    bool m_rateUsDeclined = false;
    Subscriptions m_subscriptions;
};
