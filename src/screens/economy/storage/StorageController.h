/*
 * Declares the controller that ties the storage view to stock, market, recipes and mines.
 * PanelOwner calls ShowData to fill a view and ShowNewData to renew it, and the private handlers
 * answer the view's events in between. They share two pieces of state: the chosen item, which most
 * actions start from, and the delayed sale with its screen lock.
 */
#pragma once

#include "core/CoroutineController.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/mines/MinePreviewRenderData.h"
#include "screens/economy/storage/StorageView.h"

class ManagerDoor;
class MapModifierController;
class ProfileController;
class RewardFlight;
class ToastController;
class ViewEventController;
struct HomeContext;

// The panel of the storage: sells what lies there, teaches recipes, and calls new market prices.
class StorageController : public PanelOwner<StorageView> {
public:
    void Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown);
    void Shutdown() override;

private:
    void ShowData(StorageView& view) override;
    void ShowNewData(StorageView& view) override;    // its choice stays
    void ListenToWidgets();
    void HandleItemSelected(StorageItemRenderData& item);
    void HandleSelectionCleared();
    void ShowRecipe(const StorageItemRenderData& item);
    void ShowMiningRate(ItemType type);
    void ShowManager(const StorageItemRenderData& item);
    // Expects a chosen item; so do SellShare and Sell.
    void RefreshSelectedItem();

    float SellShare() const;    // of the stock, 0 to 1
    void UpdateSellWidget();
    void HandleSellClicked();
    void Sell();
    void HandleAutoSellClicked(bool isOn);
    void HandleUnlockClicked();
    void ShowOreSources(ItemType ore);
    void HandleMarketResetClicked();

    Injected<AudioSystem> m_audioSystem;
    Injected<CoroutineController> m_coroutineController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Item::Info> m_itemInfo;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<ManagerDoor> m_managerDoor;
    Injected<MapModifierController> m_mapModifierController;
    Injected<MarketDomainController> m_marketDC;
    Injected<MineDomainController> m_mineDC;
    Injected<MinePreviewRenderData::Factory> m_minePreviewRenderDataFactory;
    Injected<ProfileController> m_profileController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<StorageRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    HomeContext* m_homeContext = nullptr;
    // A copy of the render data, null while nothing is chosen. Its functions still ask for live
    // values, but its plain fields age until the next refresh.
    std::shared_ptr<StorageItemRenderData> m_selectedItem;
    DelayHandle m_sale;    // under way
    // Held exactly as long as m_sale is pending: taken in HandleSellClicked, released in Sell or
    // in Shutdown.
    ScreenLock m_saleLock;

    HAS_FIELDS(StorageController);
};
