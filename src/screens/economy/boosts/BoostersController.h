/*
 * Links the boosts popup to the domain controllers behind it. UpdateViewData builds one snapshot
 * of every boost and hands it whole to the view, so a changed count or price shows only after the
 * next call. Taps come back as events of the view, and each kind of boost has its own method here
 * to start it.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/boosts/BoostersView.h"

class ActivityTransitionController;
class AdDomainController;
class CoroutineController;
class ScreenLocker;
class ToastController;
class ViewEventController;
struct HomeContext;

// Starts every kind of boost from one place, over the camp. Who holds no booster pays gems for one.
class BoostersController : public ViewOwner<BoostersView> {
public:
    void Initialize(HomeContext& homeContext);

private:
    void ShowData(BoostersView& view) override;
    // Needs an open view, since m_view is used without a check.
    void UpdateViewData() { m_view->SetViewData(m_renderDataFactory->Create()); }
    void StartMineBoost();    // for an ad
    void PickMine();
    void SkipTime();
    void StartProductionBoost();
    void TakeCoins();
    bool CanPay(const BoostersRenderData::Row& row) const;    // else a toast says so
    // Static, so it works on just the row and the inventory it is given and needs no controller.
    static void Pay(const BoostersRenderData::Row& row, InventoryDomainController& inventory);

    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<BoostersRenderData::Factory> m_renderDataFactory;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ScreenLocker> m_screenLocker;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    // A plain pointer that doesn't keep the context alive.
    HomeContext* m_homeContext = nullptr;

    HAS_FIELDS(BoostersController);
};
