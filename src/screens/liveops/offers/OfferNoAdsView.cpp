/*
 * Adds a discount banner and a line per boost to the terms set by OfferView.
 */
#include "screens/liveops/offers/OfferNoAdsView.h"

#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"

#include <algorithm>

FIELDS(OfferNoAdsView, OfferView, required(m_banner), required(m_boostLabels))

void OfferNoAdsView::Initialize(const RenderData& data) {
    ShowTerms(data);
    m_banner->SetActive(data.discountMode);
    // The shorter list sets the count; labels beyond the boosts keep their text.
    for (size_t i = 0; i < std::min(m_boostLabels.size(), data.boosts.size()); ++i)
        m_boostLabels[i]->SetText(data.boosts[i]);
}
