/*
 * An offer view filled by one Initialize call, its labels taking the boosts in the order they
 * come.
 */
#pragma once

#include "screens/liveops/offers/OfferView.h"

class UILocalizedText;
struct OfferNoAdsRenderData;

// The Quiet Den: the camp without ads.
class OfferNoAdsView : public OfferView {
public:
    using RenderData = OfferNoAdsRenderData;
    void Initialize(const RenderData& data);

private:
    Object* m_banner = nullptr;
    std::vector<UILocalizedText*> m_boostLabels;

    HAS_FIELDS(OfferNoAdsView);
};
