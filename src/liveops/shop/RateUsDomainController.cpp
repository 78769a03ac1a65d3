/*
 * Decides when the request for a rating may appear, and announces it after a delivered order or
 * withdraws it once the player has answered or declined.
 */
#include "liveops/shop/RateUsDomainController.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"

void RateUsDomainController::Initialize() {
    m_subscriptions.Listen(m_orderDC->onOrderDelivered, [this] {
        if (RateUsAvailable()) onRateUsAvailabilityChanged.Raise(true);
    });
}

bool RateUsDomainController::AppearConditionReached() const {
    // The area index covers players who have moved on, whatever is left of the orders in area 0.
    return m_campaignDC->IsDefaultCampaign() && (m_orderDC->UncompletedOrdersCount(OrderType::Area, 0) <= 1 ||
                                                 m_campaignDC->CurrentCampaign().CurrentAreaIndex() > 1);
}

void RateUsDomainController::SetGameWasRated(int rating) {
    m_rating = rating;
    onRateUsAvailabilityChanged.Raise(false);
}

void RateUsDomainController::SetRateUsDeclined() {
    m_rateUsDeclined = true;
    onRateUsAvailabilityChanged.Raise(false);
}
