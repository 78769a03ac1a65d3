#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/newCamp/PrestigeView.h"
#include "screens/progression/newCamp/PrestigeViewRenderData.h"

class ToastController;
class ViewEventController;

// Says what the camp would bring, and leads to its sale. With callbacks it is their business what comes of
// it.
class PrestigeController : public ViewOwner<PrestigeView> {
public:
    void Initialize() override { Initialize(nullptr, nullptr); }
    void Initialize(Done onSell, Done onSellDoubled);    // the gems are taken with the sale

private:
    void ShowData(PrestigeView& view) override;
    void HandleDoubleRewardClicked();
    void LeaveTo(Done callback, bool isDoubled);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PrestigeRewardCalculator> m_prestigeController;
    Injected<PrestigeViewRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;
    Done m_onSellCallback, m_onSellDoubledCallback;

    HAS_FIELDS(PrestigeController);
};
