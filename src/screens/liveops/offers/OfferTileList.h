#pragma once

#include "presentation/resources/ResourceLoader.h"
#include "screens/liveops/offers/OfferRenderData.h"

// Offers below one another, each with a tile of its own that has to be loaded. A plain member of whatever
// shows them.
class OfferTileList {
public:
    using ResourceName = std::string OfferRenderData::*;    // where the tile is: at home, or in the shop
    using Tapped = std::function<void(OfferType)>;

    void Show(Object& container, const std::vector<OfferRenderData>& offers, ResourceName resource,
              Tapped onTapped);
    void WhenReady(std::function<void()> onReady);    // once all tiles stand there, perhaps at once
    void Clear();

private:
    void Place(Object& container, ResourceCollection& tiles, ResourceName resource, const Tapped& onTapped);

    ResourceLoader m_resourceLoader;
    std::vector<OfferRenderData> m_offers;
    bool m_isLoading = false;
    std::function<void()> m_onReady;
};
