/*
 * Handles what a player does in an offer's popup: buying, leafing to a neighbour, and closing
 * after a purchase or at the end of an event. Leafing creates a new controller that takes over
 * both the place on screen and the duty to call back.
 */
#include "screens/liveops/offers/OfferController.h"

#include "liveops/shop/ShopDomainController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/shop/StoreSheet.h"

FIELDS(OfferController, EntityController)

void OfferController::ListenToOffer(Event<>& onPurchase, Event<>& onNext, Event<>& onPrevious) {
    m_subscriptions.Listen(onPurchase, [this] { Buy(); });
    m_subscriptions.Listen(onNext, [this] { LeafTo(1); });
    m_subscriptions.Listen(onPrevious, [this] { LeafTo(-1); });
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, [this] { Shutdown(); });
    // What is for an event alone is worth nothing after it.
    if (const std::optional<DateTime> end = m_offersDC->GetEventEnd(m_offerType))
        m_shownTime.EndsAt(*end, WhileHere([this] { Shutdown(); }));
}

void OfferController::Buy() {
    m_entityControllerFactory->Create<StoreSheet>()->Ask(m_offersDC->GetProduct(m_offerType));
}

void OfferController::LeafTo(int step) {
    // Without a neighbour in that direction the popup stays as it is, its subscriptions intact.
    const std::optional<OfferType> type = m_offersDC->GetOfferBehind(m_offerType, step);
    if (!type) return;
    m_subscriptions.Clear();    // whatever is tapped until the next one stands there
    const auto next = m_provider->Create(*type);
    // This must come before Initialize, which opens the view: Show looks at m_before to decide
    // whether to replace the old sheet at once.
    next->TakePlaceOf(std::static_pointer_cast<OfferController>(shared_from_this()));
    // The callback moves on and leaves null here, so closing this controller does not tell the
    // caller that the player is through.
    next->Initialize(*type, std::exchange(m_onComplete, nullptr));
}
