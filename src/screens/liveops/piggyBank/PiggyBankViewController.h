#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"
#include "screens/liveops/piggyBank/PiggyBankView.h"

// Shows the boar bank, and sells what is in it once it is full.
class PiggyBankViewController : public ViewOwner<PiggyBankView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(PiggyBankView& view) override;
    void Buy();

    Injected<PiggyBankController> m_piggyBankController;
    Injected<PiggyBankRenderData::Factory> m_renderDataFactory;
    Injected<ShopDomainController> m_shopDomainController;

    HAS_FIELDS(PiggyBankViewController);
};
