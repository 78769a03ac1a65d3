#pragma once

#include "presentation/currency/UICurrencyItem.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/offers/OfferView.h"

struct OfferPackRenderData;

// So many of something, as part of an offer.
class OfferGoodView : public UICurrencyItem {
public:
    void Show(const Currency& good);

private:
    UILocalizedText* m_nameLabel = nullptr;

    HAS_FIELDS(OfferGoodView);
};

// Several currencies in one pack. The first three of them lie on its cloth as well.
class OfferPackView : public OfferView {
public:
    using RenderData = OfferPackRenderData;
    void Initialize(const RenderData& data);

protected:
    void OnRelease() override;

private:
    UILocalizedText* m_discountLabel = nullptr;
    std::vector<Image*> m_pictures;    // in the middle, to the right, to the left
    OfferGoodView* m_goodTemplate = nullptr;
    ScrollListProvider<OfferGoodView> m_goods;
    Injected<CampaignTables> m_tables;

    HAS_FIELDS(OfferPackView);
};

class OfferBoostersView : public OfferPackView {
    HAS_FIELDS(OfferBoostersView);
};
class OfferRedRockPackView : public OfferPackView {
    HAS_FIELDS(OfferRedRockPackView);
};
