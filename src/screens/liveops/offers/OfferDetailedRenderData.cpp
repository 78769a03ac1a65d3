/*
 * Gathers what the popup of an offer shows. Create first fills the terms common to all offers,
 * then the Fill overload chosen by the data type adds the rest. Prices, bonuses and pack contents
 * are looked up by the product that the offer currently sells, which may differ from its regular
 * one.
 */
#include "screens/liveops/offers/OfferDetailedRenderData.h"

#include "core/NumberFormatUtil.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/ShopDomainController.h"

#include <algorithm>
#include <cmath>

namespace {
struct PackClaim {
    OfferType offer;
    int discount;    // percent
};
// Every offer shown as a pack needs a row here, because Fill takes the discount straight from the
// row it looks up.
constexpr PackClaim kPackClaims[] = {
    {OfferType::BoostersMine, 20},     {OfferType::BoostersRefinery, 12},
    {OfferType::BoostersWorkshop, 10}, {OfferType::BoostersProduction, 25},
    {OfferType::BoostersCombo, 30},    {OfferType::RedRockStarterPack, 40},
    {OfferType::RedRockPack01, 30},    {OfferType::RedRockPack02, 30},
    {OfferType::RedRockPack03, 35},    {OfferType::RedRockPack04, 35},
    {OfferType::RedRockPack05, 35},
};
constexpr float kSaleValue = 1.42f;    // times the usual claim
}    // namespace

void OfferDetailedRenderData::Factory::FillTerms(OfferDetailedRenderData& data, OfferType type) const {
    data.price = m_shopDC->GetPrice(m_offersDC->GetProduct(type));
    // One step forward is enough to ask: any neighbour there means that there is something to leaf
    // to.
    data.showPages = m_offersDC->GetOfferBehind(type, 1).has_value();
    // Without an end time the function stays empty, which marks an offer that stays. Otherwise it
    // works out the time anew at each call, so a running countdown needs no new data. It captures
    // the services and the type, not the factory or data, and shows zero time if none is left to
    // report.
    if (m_offersDC->HasEndTime(type))
        data.timeLeftFunc = [offers = m_offersDC.get(), format = m_numberFormatUtil.get(), type] {
            return format->FormatFull(offers->GetTimeLeft(type).value_or(TimeSpan()));
        };
}

void OfferDetailedRenderData::Factory::Fill(OfferNoAdsRenderData& data, OfferType type) const {
    data.nameKey = "#UI_NOADS_TITLE";
    data.discountMode = type == OfferType::NoAdsDiscount;
    // Values that begin with '#' are left out: of "+5" and "#KEY" only "+5" is listed.
    for (const auto& [name, value] : m_buildingsDC->GetDefinition(MapObjectType::NoAds)->statValuePairs)
        if (!value.starts_with('#')) data.boosts.push_back(value);
}

void OfferDetailedRenderData::Factory::Fill(OfferPackRenderData& data, OfferType type) const {
    const InAppId product = m_offersDC->GetProduct(type);
    data.nameKey = InAppProduct::Find(product).nameKey;
    data.discount = std::ranges::find(kPackClaims, type, &PackClaim::offer)->discount;
    data.content = m_offersDC->GetPackContent(product);
    // Moves premium currency to the end and keeps the order of the rest: wood, premium, stone
    // becomes wood, stone, premium. An unstable partition could shuffle them.
    std::ranges::stable_partition(
        data.content, [](const Currency& currency) { return currency.type != CurrencyType::Premium; });
}

void OfferDetailedRenderData::Factory::Fill(OfferBuildingRenderData& data, OfferType type) const {
    const InAppId product = m_offersDC->GetProduct(type);
    data.buildingInfoRenderData =
        m_buildingInfoFactory->Create({OffersDomainController::GetMapObjectType(type)});
    // Needs the building info created just above, since the offer takes its name from the
    // building.
    data.nameKey = data.buildingInfoRenderData->nameKey;
    data.bonusGems = m_offersDC->GetBonus(product);
    data.valuePercent = m_offersDC->GetOffer(type)->valuePercent;
    data.viewSkin = m_campaignDC->CurrentCampaignType();
    // A product other than the regular one is what marks a sale. A claim of 35 then becomes 35 *
    // 1.42 = 49.7, rounded to 50; without a sale the optional stays empty and the view shows the
    // usual claim.
    if (product != m_offersDC->GetOffer(type)->inAppId)
        data.saleValuePercent =
            static_cast<int>(std::nearbyint(kSaleValue * static_cast<float>(data.valuePercent)));
}
