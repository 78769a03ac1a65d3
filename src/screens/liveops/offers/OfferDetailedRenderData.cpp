#include "screens/liveops/offers/OfferDetailedRenderData.h"

#include "core/NumberFormatUtil.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ShopDomainController.h"

#include <algorithm>
#include <cmath>

namespace {
struct PackClaim {
    OfferType offer;
    const char* nameKey;
    int discount;    // percent
};
constexpr PackClaim kPackClaims[] = {
    {OfferType::BoostersMine, "#OFFERS_BOOSTERS_MINE", 20},
    {OfferType::BoostersRefinery, "#OFFERS_BOOSTERS_REFINERY", 12},
    {OfferType::BoostersWorkshop, "#OFFERS_BOOSTERS_WORKSHOP", 10},
    {OfferType::BoostersProduction, "#OFFERS_BOOSTERS_PRODUCTION", 25},
    {OfferType::BoostersCombo, "#OFFERS_BOOSTERS_COMBO", 30},
    {OfferType::RedRockStarterPack, "#OFFERS_RED_ROCK_STARTER_PACK", 40},
    {OfferType::RedRockPack01, "#OFFERS_RED_ROCK_PACK", 30},
    {OfferType::RedRockPack02, "#OFFERS_RED_ROCK_PACK", 30},
    {OfferType::RedRockPack03, "#OFFERS_RED_ROCK_PACK", 35},
    {OfferType::RedRockPack04, "#OFFERS_RED_ROCK_PACK", 35},
    {OfferType::RedRockPack05, "#OFFERS_RED_ROCK_PACK", 35},
};
constexpr float kSaleValue = 1.42f;    // times the usual claim
}    // namespace

void OfferDetailedRenderData::Factory::FillTerms(OfferDetailedRenderData& data, OfferType type) const {
    data.price = m_shopDC->GetPrice(m_offersDC->GetProduct(type));
    data.showPages = m_offersDC->GetActiveOffers().size() > 1;
    if (m_offersDC->HasEndTime(type))
        data.timeLeftFunc = [offers = m_offersDC.get(), format = m_numberFormatUtil.get(), type] {
            return format->FormatFull(offers->GetTimeLeft(type).value_or(TimeSpan()));
        };
}

void OfferDetailedRenderData::Factory::Fill(OfferNoAdsRenderData& data, OfferType type) const {
    data.nameKey = "#UI_NOADS_TITLE";
    data.discountMode = type == OfferType::NoAdsDiscount;
    for (const auto& [name, value] : m_buildingsDC->GetDefinition(MapObjectType::NoAds)->statValuePairs)
        if (!value.starts_with('#')) data.boosts.push_back(value);
}

void OfferDetailedRenderData::Factory::Fill(OfferPackRenderData& data, OfferType type) const {
    const PackClaim& claim = *std::ranges::find(kPackClaims, type, &PackClaim::offer);
    data.nameKey = claim.nameKey;
    data.discount = claim.discount;
    data.content = m_offersDC->GetPackContent(m_offersDC->GetProduct(type));
    std::ranges::stable_partition(
        data.content, [](const Currency& currency) { return currency.type != CurrencyType::Premium; });
}

void OfferDetailedRenderData::Factory::Fill(OfferBuildingRenderData& data, OfferType type) const {
    const InAppId product = m_offersDC->GetProduct(type);
    data.buildingInfoRenderData =
        m_buildingInfoFactory->Create({OffersDomainController::GetMapObjectType(type)});
    data.nameKey = data.buildingInfoRenderData->nameKey;
    data.bonusGems = m_offersDC->GetBonus(product);
    data.valuePercent = m_offersDC->GetOffer(type)->valuePercent;
    data.viewSkin = m_campaignDC->CurrentCampaignType();
    if (product != m_offersDC->GetOffer(type)->inAppId)
        data.saleValuePercent =
            static_cast<int>(std::nearbyint(kSaleValue * static_cast<float>(data.valuePercent)));
}
