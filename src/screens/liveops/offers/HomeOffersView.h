#pragma once

#include "presentation/View.h"
#include "screens/liveops/offers/OfferTileList.h"

class LayoutGroup;

// Up to three offers beside the map.
class HomeOffersView : public View {
public:
    // The most important one on top, below so much free room.
    void SetData(std::vector<OfferRenderData> offers, float topPadding);

    Event<OfferType> onOfferClicked;

protected:
    void OnRelease() override;

private:
    LayoutGroup* m_offersContainer = nullptr;
    OfferTileList m_tiles;

    HAS_FIELDS(HomeOffersView);
};
