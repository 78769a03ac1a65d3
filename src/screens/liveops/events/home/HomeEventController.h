#pragma once

#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/home/HomeWidgetController.h"
#include "screens/liveops/events/home/HomeEventRenderData.h"
#include "screens/liveops/events/home/HomeEventView.h"

class CoroutineController;
class ToastController;
class ViewController;

// Stands on the home screen while the player is at an event, and leads to all that there is to do.
class HomeEventController : public ViewOwner<HomeEventView, HomeWidgetController> {
public:
    void Initialize(HomeContext& home, Done onReady) override;
    void Show() override;
    void Hide() override;

private:
    void ShowData(HomeEventView& view) override;
    void Show(HomeEventView& view, Done onActive) override;
    void OpenEvent();
    void HandleRankClicked();
    void UpdateRank();
    void UpdateNotifications();
    std::string RankingRefusal() const;    // empty if there is a rank

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<HomeEventRenderData::Factory> m_renderDataFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ToastController> m_toastController;
    Injected<ViewController> m_viewController;
    ShownTime m_shownTime;

    HAS_FIELDS(HomeEventController);
};
