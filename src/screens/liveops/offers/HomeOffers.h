#pragma once

#include "presentation/View.h"
#include "screens/home/HomeWidgetController.h"
#include "screens/liveops/offers/OfferTileList.h"

class BuildingsDomainController;
class FeatureLockController;
class OfferControllerProvider;
class OffersDomainController;
class TutorialDomainController;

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

// The offers beside the map. One of them greets the player when the camp opens, each once a run. The tutorial
// opens all this.
class HomeOffersController : public HomeWidgetOwner<HomeOffersView> {
public:
    void Greet(Done onClosed) override;
    void Show() override;
    void Hide() override;

private:
    void ShowData(HomeOffersView& view) override;
    bool IsUnlocked() const;
    void ShowOffer(OfferType type, Done onClosed);

    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<OfferRenderData::Factory> m_renderDataFactory;
    Injected<OffersDomainController> m_offersDC;
    Injected<TutorialDomainController> m_tutorialDC;
    bool m_isWanted = false;    // the buttons are there

    HAS_FIELDS(HomeOffersController);
};
