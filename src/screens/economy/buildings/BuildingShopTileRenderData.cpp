/*
 * Gathers what the shop says about one building. It starts from the building's own product and
 * price, then lets each active offer that includes the building replace the price and add a sale.
 */
#include "screens/economy/buildings/BuildingShopTileRenderData.h"

#include "economy/camp/BuildingsDomainController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/ShopDomainController.h"

std::shared_ptr<BuildingShopTileRenderData> BuildingShopTileRenderData::Factory::Create(
    MapObjectID building) const {
    const auto data = std::make_shared<BuildingShopTileRenderData>();
    data->buildingData = m_buildingRenderDataFactory->Create(building);
    data->imageKey = data->buildingData->imageKey;
    const InAppProduct& product = InAppProduct::Selling(building.type);
    data->inappid = product.id;
    data->price = m_shopDC->GetPrice(product.id);
    // Goes by the type of the building, not by the single ID.
    data->purchased = m_buildingsDC->IsUnlocked(building.type);
    // The loop doesn't stop at the first match: with two matching offers the later one sets type,
    // price and sale, while offerEndsSoon stays true once either has an end time.
    for (const OfferDefinition* offer : m_offersDC->GetActiveOffers()) {
        if (m_offersDC->GetMapObjectType(offer->type) != building.type) continue;
        data->offerType = offer->type;
        data->offerEndsSoon = data->offerEndsSoon || m_offersDC->HasEndTime(offer->type);
        data->price = m_shopDC->GetPrice(offer->inAppId);    // a tap opens the offer
        data->usualShells = InAppProduct::Find(offer->inAppId).shells;
        const std::optional<InAppId> sale = m_offersDC->IsSaleAvailable(offer->type);
        // An empty text stands for "no sale", and the tile chooses its layout by it.
        data->salePrice = sale ? m_shopDC->GetPrice(*sale) : "";
        if (data->salePrice == data->price) data->salePrice.clear();    // a free store says "Claim" for both
    }
    return data;
}
