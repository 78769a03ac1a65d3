/*
 * Turns the active offers into tile data, in the order the domain controller gives them. The time
 * is handed on as a function, so a tile can ask again without new data.
 */
#include "screens/liveops/offers/OfferRenderData.h"

#include "core/NumberFormatUtil.h"
#include "liveops/offers/OffersDomainController.h"

std::vector<OfferRenderData> OfferRenderData::Factory::Create(bool isTimeFull) const {
    std::vector<OfferRenderData> offers;
    for (const OfferDefinition* offer : m_offersDC->GetActiveOffers())
        offers.push_back(Create(*offer, isTimeFull));
    return offers;
}

OfferRenderData OfferRenderData::Factory::Create(const OfferDefinition& offer, bool isTimeFull) const {
    OfferRenderData data;
    data.type = offer.type;
    data.homePriority = offer.homeOrder;
    data.homeResourceName = offer.homePanelResource;
    data.shopResourceName = offer.shopPanelResource;
    // The product sold now is another than the offer's own.
    data.sale = m_offersDC->GetProduct(offer.type) != offer.inAppId;
    // Without an end time the function stays empty, and ShopOfferComponent hides the timer.
    if (m_offersDC->HasEndTime(offer.type))
        data.timeLeftFunc = [offers = m_offersDC.get(), format = m_numberFormatUtil.get(), type = offer.type,
                             isTimeFull] {
            // An offer that no longer reports a time is shown with a default TimeSpan.
            const TimeSpan left = offers->GetTimeLeft(type).value_or(TimeSpan());
            return isTimeFull ? format->FormatFull(left) : format->Format(left);
        };
    return data;
}
