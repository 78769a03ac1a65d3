/*
 * Maps an offer to the controller of its popup and opens it. Create chooses the class from the
 * offer's definition, InitOfferController starts it or calls back at once if there is none, and
 * ShowNoAdsOffer picks between two offers before taking the same path. A developer command opens
 * an offer by its type.
 */
#include "screens/liveops/offers/OfferControllerProvider.h"

#include "liveops/offers/OffersDomainController.h"
#include "presentation/ControllerController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/offers/OfferBuildingView.h"
#include "screens/liveops/offers/OfferController.h"
#include "screens/liveops/offers/OfferNoAdsView.h"
#include "screens/liveops/offers/OfferPackView.h"

namespace {
// These classes add no behaviour; each ties OfferOwner to one view, whose RenderData type in turn
// selects what the data factory fills in.
class OfferNoAdsController : public OfferOwner<OfferNoAdsView> {
    HAS_FIELDS(OfferNoAdsController);
};
class OfferBuildingController : public OfferOwner<OfferBuildingView> {
    HAS_FIELDS(OfferBuildingController);
};
class OfferBoostersController : public OfferOwner<OfferBoostersView> {
    HAS_FIELDS(OfferBoostersController);
};
class OfferRedRockPackController : public OfferOwner<OfferRedRockPackView> {
    HAS_FIELDS(OfferRedRockPackController);
};
FIELDS(OfferNoAdsController, OfferController)
FIELDS(OfferBuildingController, OfferController)
FIELDS(OfferBoostersController, OfferController)
FIELDS(OfferRedRockPackController, OfferController)
}    // namespace

std::shared_ptr<OfferController> OfferControllerProvider::Create(OfferType type) const {
    const OfferDefinition* offer = m_offersDC->GetOffer(type);
    // A missing definition is treated like one without a popup: both reach the default branch and
    // give nullptr.
    switch (offer ? offer->controllerType : OfferControllerType::Undefined) {
        case OfferControllerType::NoAds:
            return m_entityControllerFactory->Create<OfferNoAdsController>();
        case OfferControllerType::Building:
            return m_entityControllerFactory->Create<OfferBuildingController>();
        case OfferControllerType::Boosters:
            return m_entityControllerFactory->Create<OfferBoostersController>();
        case OfferControllerType::RedRockPack:
            return m_entityControllerFactory->Create<OfferRedRockPackController>();
        default:
            return nullptr;
    }
}

std::shared_ptr<OfferController> OfferControllerProvider::InitOfferController(OfferType type,
                                                                              Done onClosed) const {
    const std::shared_ptr<OfferController> controller = Create(type);
    // Calling back even when there is no popup keeps a caller that waits for the end from waiting
    // forever. The callback may be null.
    if (controller)
        controller->Initialize(type, std::move(onClosed));
    else if (onClosed)
        onClosed();
    return controller;
}

std::shared_ptr<OfferController> OfferControllerProvider::ShowNoAdsOffer(Done onClosed) const {
    // The order is the preference: if both offers are active, the discounted one is opened and the
    // loop ends there.
    for (const OfferType offer : {OfferType::NoAdsDiscount, OfferType::NoAds})
        if (m_offersDC->IsOfferActive(offer))
            return InitOfferController(offer, [onClosed, controllers = m_controllerController.get()] {
                if (onClosed) onClosed();
                // The home controller is looked up when the popup closes, not when it opens, so
                // the callback does not keep a pointer to one that has gone since. If there is
                // none, the construction is skipped.
                if (auto* home = controllers->GetController<HomeController>())
                    home->ConstructBuildingDelayed();
            });
    // Reached only if neither offer is active, so the callback still comes exactly once.
    if (onClosed) onClosed();
    return nullptr;
}

static const DeveloperCommand kOpenOffer(
    "open Offer", "one of what is sold for shells, open or not", [](Services& game, OfferType type) {
        // No check for an active offer is made, so the command also opens one that is not on sale
        // now. An empty text means that it was opened.
        const bool isThere = game.Get<OfferControllerProvider>().InitOfferController(type) != nullptr;
        return isThere ? "" : fmt::format("there is no offer {} in this camp", EnumName(type));
    });
