#pragma once

#include "liveops/offers/OfferDefinition.h"
#include "screens/economy/buildings/BuildingInfoRenderData.h"

class OffersDomainController;
class ShopDomainController;

// A building as the shop sells it.
struct BuildingShopTileRenderData : TileRenderData {
    std::shared_ptr<BuildingInfoRenderData> buildingData;
    InAppId inappid = InAppId::Undefined;
    std::string price;    // "10/27 shells", of what a tap opens
    bool purchased = false;

    OfferType offerType = OfferType::Undefined;    // that includes the building; none without an offer
    bool offerEndsSoon = false;
    std::string salePrice;    // empty without a sale
    int usualShells = 0;      // struck out beside it

    class Factory;
};

class BuildingShopTileRenderData::Factory {
public:
    std::shared_ptr<BuildingShopTileRenderData> Create(MapObjectID building) const;

private:
    Injected<BuildingInfoRenderData::Factory> m_buildingRenderDataFactory;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<OffersDomainController> m_offersDC;
    Injected<ShopDomainController> m_shopDC;
};
