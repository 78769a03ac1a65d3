#pragma once

#include "engine/base/Services.h"
#include "liveops/offers/OfferDefinition.h"

#include <functional>
#include <memory>

class ControllerController;
class EntityControllerFactory;
class OfferController;
class OffersDomainController;

// Opens the popup of an offer, whoever it is that asks. The callback comes once, when the player is through
// with offers: at once if there is nothing to show.
class OfferControllerProvider {
public:
    using Done = std::function<void()>;

    std::shared_ptr<OfferController> InitOfferController(OfferType type, Done onClosed = nullptr) const;
    // The cheaper one, if it is open now. None if the camp is free of ads. What was bought there is built
    // before the player's eyes.
    std::shared_ptr<OfferController> ShowNoAdsOffer(Done onClosed = nullptr) const;

    std::shared_ptr<OfferController> Create(OfferType type) const;    // none if it has no popup

private:
    Injected<ControllerController> m_controllerController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<OffersDomainController> m_offersDC;
};
