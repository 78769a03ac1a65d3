#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/season/SeasonPassPurchaseView.h"

class SeasonDomainController;
class ShopDomainController;

// Sells the pass of the season that runs, and goes with it.
class SeasonPassPurchaseController : public ViewOwner<SeasonPassPurchaseView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(SeasonPassPurchaseView& view) override;

    Injected<SeasonDomainController> m_seasonDC;
    Injected<ShopDomainController> m_shopDC;

    HAS_FIELDS(SeasonPassPurchaseController);
};
