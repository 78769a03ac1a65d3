#include "screens/economy/buildings/BuildingShopTileRenderData.h"

#include "economy/camp/BuildingsDomainController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/ShopDomainController.h"

namespace {
InAppId ProductOf(MapObjectType building) {
    switch (building) {
        case MapObjectType::Altar:
            return InAppId::Altar;
        case MapObjectType::Throne:
            return InAppId::Throne;
        case MapObjectType::Cauldron:
            return InAppId::Cauldron;
        case MapObjectType::Barracks:
            return InAppId::Barracks;
        case MapObjectType::Tower:
            return InAppId::Tower;
        case MapObjectType::TradeHall:
            return InAppId::TradeHall;
        case MapObjectType::MinerStatue:
            return InAppId::MinerStatue;
        default:
            return InAppId::Undefined;    // not on its own
    }
}
}    // namespace

std::shared_ptr<BuildingShopTileRenderData> BuildingShopTileRenderData::Factory::Create(
    MapObjectID building) const {
    const auto data = std::make_shared<BuildingShopTileRenderData>();
    data->buildingData = m_buildingRenderDataFactory->Create(building);
    data->imageKey = data->buildingData->imageKey;
    data->inappid = ProductOf(building.type);
    data->price = m_shopDC->GetPrice(data->inappid);
    data->usualShells = InAppProduct::Find(data->inappid).shells;
    data->purchased = m_buildingsDC->IsUnlocked(building.type);
    for (const OfferDefinition* offer : m_offersDC->GetActiveOffers()) {
        if (m_offersDC->GetMapObjectType(offer->type) != building.type) continue;
        data->offerType = offer->type;
        data->offerEndsSoon = data->offerEndsSoon || m_offersDC->HasEndTime(offer->type);
        const std::optional<InAppId> sale = m_offersDC->IsSaleAvailable(offer->type);
        data->salePrice = sale ? m_shopDC->GetPrice(*sale) : "";
        if (data->salePrice == data->price) data->salePrice.clear();    // a free store says "Claim" for both
    }
    return data;
}
