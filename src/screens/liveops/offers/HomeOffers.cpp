/*
 * Shows a few offers as tiles beside the map and opens the popup of the one that is clicked. The
 * controller fills the view when it is shown and again whenever the state of an offer changes. It
 * appears only while its feature is unlocked, and m_isWanted remembers whether it was asked for.
 * Clicks and the greeting both end in ShowOffer, which lets a purchased building be constructed
 * before it reports back.
 */
#include "screens/liveops/offers/HomeOffers.h"

#include "economy/camp/BuildingsDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/offers/OfferController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"

#include <algorithm>

FIELDS(HomeOffersView, View, required(m_offersContainer))
FIELDS(HomeOffersController, EntityController)

namespace {
constexpr size_t kMostOffers = 3;
}

void HomeOffersView::SetData(std::vector<OfferRenderData> offers) {
    // The lowest homePriority comes first, and offers of equal priority keep the order they came
    // in.
    std::ranges::stable_sort(offers, {}, &OfferRenderData::homePriority);
    if (offers.size() > kMostOffers) offers.resize(kMostOffers);
    // Of the two first buildings the smaller one comes first.
    if (std::ranges::count(offers, OfferType::BuildingTower, &OfferRenderData::type))
        std::erase_if(offers, [](const auto& offer) { return offer.type == OfferType::BuildingAltar; });
    m_tiles.Show(*m_offersContainer, offers, &OfferRenderData::homeResourceName,
                 [this](OfferType type) { Tell(onOfferClicked, type)(); });
}

void HomeOffersView::OnRelease() {
    m_tiles.Clear();
    View::OnRelease();
}

void HomeOffersController::ShowData(HomeOffersView& view) {
    // The lambda holds the view by reference, so the subscription that uses it must not outlive
    // the view.
    const auto fill = [this, &view] { view.SetData(m_renderDataFactory->Create(false)); };
    m_subscriptions.Listen(view.onOfferClicked, [this](OfferType type) { ShowOffer(type, nullptr); });
    m_subscriptions.Listen(m_offersDC->onOfferStateChanged, fill);
    m_subscriptions.Listen(m_tutorialDC->onStepCompleted, [this](auto&&...) {
        if (m_isWanted) Show();
    });
    fill();
}

bool HomeOffersController::IsUnlocked() const {
    return m_featureLockController->IsFeatureUnlocked(LockableFeature::OffersHomeWidget);
}

void HomeOffersController::Show() {
    // Set before the lock is tested, so the wish is kept even if nothing can be shown yet.
    m_isWanted = true;
    if (IsUnlocked()) HomeWidgetOwner::Show();
}

void HomeOffersController::Hide() {
    m_isWanted = false;
    HomeWidgetOwner::Hide();
}

void HomeOffersController::Greet(Done onClosed) {
    // A greeting is taken only when unlocked, so a locked widget does not use one up. Without an
    // offer onClosed is called at once and unchecked, so the caller must pass a real function.
    const std::optional<OfferType> offer = IsUnlocked() ? m_offersDC->TakeGreeting() : std::nullopt;
    if (offer) return ShowOffer(*offer, std::move(onClosed));
    onClosed();
}

// What was bought there is built before anything else happens.
void HomeOffersController::ShowOffer(OfferType type, Done onClosed) {
    m_offerControllerProvider->InitOfferController(
        type, WhileHere([this, onClosed = std::move(onClosed)] {
            // With buildings in the queue, onClosed is handed on to the construction instead of
            // being called here; calling it in both places would report twice. A click on a tile
            // passes nullptr, hence the test in the other branch.
            if (m_buildingsDC->HasQueue())
                m_homeContext->HomeController->ConstructBuildingDelayed(onClosed);
            else if (onClosed)
                onClosed();
        }));
}
