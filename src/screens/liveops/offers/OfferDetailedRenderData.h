#pragma once

#include "core/CampaignType.h"
#include "core/Currency.h"
#include "engine/base/Services.h"
#include "liveops/offers/OfferDefinition.h"
#include "screens/economy/buildings/BuildingInfoRenderData.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class BuildingsDomainController;
class CampaignDomainController;
class NumberFormatUtil;
class OffersDomainController;
class ShopDomainController;

// What the popup of every offer shows. Each kind adds what it has.
struct OfferDetailedRenderData {
    std::string nameKey;
    std::string price;
    std::function<std::string()> timeLeftFunc;    // none: it stays
    bool showPages = false;                       // there are others to leaf to

    class Factory;
};

struct OfferNoAdsRenderData : OfferDetailedRenderData {
    bool discountMode = false;
    std::vector<std::string> boosts;    // what the building adds by itself
};

// Boosters, or what an event needs.
struct OfferPackRenderData : OfferDetailedRenderData {
    int discount = 0;                 // percent
    std::vector<Currency> content;    // gems last
};

struct OfferBuildingRenderData : OfferDetailedRenderData {
    std::shared_ptr<BuildingInfoRenderData> buildingInfoRenderData;
    std::optional<Currency> bonusGems;
    int valuePercent = 0;    // 0: it claims nothing
    CampaignType viewSkin = CampaignType::Main;
    std::optional<int> saleValuePercent;    // in a sale
};

class OfferDetailedRenderData::Factory {
public:
    template <class Data>
    Data Create(OfferType type) const {
        Data data;
        FillTerms(data, type);
        Fill(data, type);
        return data;
    }

private:
    void FillTerms(OfferDetailedRenderData& data, OfferType type) const;
    void Fill(OfferNoAdsRenderData& data, OfferType type) const;
    void Fill(OfferPackRenderData& data, OfferType type) const;
    void Fill(OfferBuildingRenderData& data, OfferType type) const;

    Injected<BuildingInfoRenderData::Factory> m_buildingInfoFactory;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<OffersDomainController> m_offersDC;
    Injected<ShopDomainController> m_shopDC;
};
