/*
 * Picks the offers to show beside the map, draws them as tiles, and answers a click with a sound
 * and an event that carries the offer's type.
 */
#include "screens/liveops/offers/HomeOffersView.h"

#include <algorithm>

FIELDS(HomeOffersView, View, required(m_offersContainer))

namespace {
constexpr size_t kMostOffers = 3;
}

void HomeOffersView::SetData(std::vector<OfferRenderData> offers) {
    std::ranges::stable_sort(offers, {}, &OfferRenderData::homePriority);
    // Cutting after the sort drops the largest numbers: priorities 5, 1, 3, 2 leave 1, 2, 3.
    if (offers.size() > kMostOffers) offers.resize(kMostOffers);
    // Of the two first buildings the smaller one comes first.
    if (std::ranges::count(offers, OfferType::BuildingTower, &OfferRenderData::type))
        std::erase_if(offers, [](const auto& offer) { return offer.type == OfferType::BuildingAltar; });
    m_tiles.Show(*m_offersContainer, offers, &OfferRenderData::homeResourceName, [this](OfferType type) {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        onOfferClicked.Raise(type);
    });
}

void HomeOffersView::OnRelease() {
    m_tiles.Clear();
    View::OnRelease();
}
