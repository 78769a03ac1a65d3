#pragma once

#include "presentation/PopupView.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/piggyBank/PiggyBankRenderData.h"

class CampaignDomainController;
class Slider;
class UILocalizedText;

// The boar bank from near: how it is filled, or what is in it.
class PiggyBankView : public PopupView {
public:
    void SetViewData(const PiggyBankRenderData& data);

    Event<> onPurchaseClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_collectingContainer = nullptr;
    Object* m_collectedContainer = nullptr;
    Slider* m_fillSlider = nullptr;
    UILocalizedText* m_fillingLabel = nullptr;
    UILocalizedText* m_collectedLabel = nullptr;
    UILocalizedText* m_maxLabel = nullptr;
    UILocalizedText* m_rewardLabel = nullptr;
    UILocalizedText* m_noSaleLabel = nullptr;    // why there is nothing to buy
    BaseButton* m_buyButton = nullptr;

    HAS_FIELDS(PiggyBankView);
};

// Shows the boar bank, and sells what is in it once it is full.
class PiggyBankViewController : public ViewOwner<PiggyBankView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(PiggyBankView& view) override;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<PiggyBankController> m_piggyBankController;
    Injected<PiggyBankRenderData::Factory> m_renderDataFactory;
    Injected<ShopDomainController> m_shopDomainController;
    ShownTime m_shownTime;

    HAS_FIELDS(PiggyBankViewController);
};
