/*
 * Shows the current offers as tiles, hides the section's top object while there are none, and
 * passes a tapped offer's type to the shop view.
 */
#include "screens/liveops/shop/sections/ShopOffersSection.h"

#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"

FIELDS(ShopOffersSection, ShopSectionView)

void ShopOffersSection::SetData(const ShopRenderData& data) {
    Top().SetActive(!data.offersRenderData.empty());
    m_tiles.Show(GetObject(), data.offersRenderData, &OfferRenderData::shopResourceName,
                 [this](OfferType type) { m_shop->Tell(m_shop->onOfferClicked, type)(); });
}
