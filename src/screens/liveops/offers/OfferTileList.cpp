#include "screens/liveops/offers/OfferTileList.h"

#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "presentation/resources/ResourceCollection.h"
#include "screens/liveops/offers/ShopOfferComponent.h"

#include <algorithm>

void OfferTileList::Show(Object& container, const std::vector<OfferRenderData>& offers, ResourceName resource,
                         Tapped onTapped) {
    const auto isSame = [](const OfferRenderData& a, const OfferRenderData& b) {
        return a.type == b.type && a.sale == b.sale;
    };
    if (std::ranges::equal(offers, m_offers, isSame)) return;    // their clocks go by themselves
    m_resourceLoader.Reset();                                    // what was on its way is out of date
    m_offers = offers;
    m_isLoading = true;
    std::vector<std::string> names;
    for (const OfferRenderData& offer : offers) names.push_back(offer.*resource);
    m_resourceLoader.GetResources(
        std::move(names),
        [this, &container, resource, onTapped = std::move(onTapped)](ResourceCollection& tiles) {
            Place(container, tiles, resource, onTapped);
            m_isLoading = false;
            if (const auto onReady = std::exchange(m_onReady, nullptr)) onReady();
        },
        false, false);    // a missing tile leaves a gap: better than no shop
}

void OfferTileList::WhenReady(std::function<void()> onReady) {
    if (m_isLoading)
        m_onReady = std::move(onReady);
    else
        onReady();
}

void OfferTileList::Place(Object& container, ResourceCollection& tiles, ResourceName resource,
                          const Tapped& onTapped) {
    for (const OfferRenderData& offer : m_offers) {
        const ResourceHandlePtr tile = tiles.Get(offer.*resource);
        if (!tile) continue;    // an error line has told
        // Its file is a sheet of its own. Here it lies in the list, below what covers that.
        tile->SceneObject()->Get<Canvas>()->SetEnabled(false);
        tile->SceneObject()->SetParent(&container);
        tile->SceneObject()->Get<ShopOfferComponent>()->Initialize(
            offer, [onTapped, type = offer.type] { onTapped(type); });
        tile->SceneObject()->SetActive(true);
    }
}

void OfferTileList::Clear() {
    m_resourceLoader.Reset();
    m_offers.clear();
    m_isLoading = false;
    m_onReady = nullptr;
}
