#pragma once

#include "presentation/View.h"
#include "screens/liveops/offers/OfferTileList.h"

// Up to three offers beside the map.
class HomeOffersView : public View {
public:
    void SetData(std::vector<OfferRenderData> offers);    // the most important one comes on top

    Event<OfferType> onOfferClicked;

protected:
    void OnRelease() override;

private:
    Object* m_offersContainer = nullptr;
    OfferTileList m_tiles;

    HAS_FIELDS(HomeOffersView);
};
