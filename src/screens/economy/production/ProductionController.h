/*
 * Declares the controller that ties ProductionView to the production, inventory and boost services
 * for whichever producer was opened last. The producer type set by Initialize steers everything
 * else, from the booster currency to the building passed to the manager door.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/production/ProductionView.h"

class BoostersDomainController;
class ManagerDoor;
class RecepieSelectionController;
class ToastController;
class ViewEventController;
struct HomeContext;

// The panel of the smelter and of the workshop: one and the same, so that opening the other one only changes
// what it shows.
class ProductionController : public PanelOwner<ProductionView> {
public:
    void Initialize(ItemProducerType producerType, HomeContext& homeContext, Done onViewActive,
                    Done onShutdown);
    void Shutdown() override;

private:
    void ShowData(ProductionView& view) override;
    // Builds a new snapshot on each call and keeps none, so what is shown cannot lag behind after
    // a redraw.
    ItemProducerRenderData GetViewData() const;
    void UpdateView();
    void UpdateNewSlot();
    void HandleSlotClicked(int slotIndex);
    void HandleRecipeSelected(ItemType type);
    void HandleStopProductionClicked(int slotIndex);
    void HandleUnlockSlotClicked();
    void HandleStartBoostClicked();
    void CloseRecipes();
    CurrencyType BoosterCurrency() const;

    Injected<AudioSystem> m_audioSystem;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProducerRenderData::Factory> m_renderDataFactory;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<ManagerDoor> m_managerDoor;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    std::shared_ptr<RecepieSelectionController> m_recipeSelectionController;    // while its popup is open
    // Not owned: the context must live as long as the panel can redraw, since GetViewData
    // dereferences it.
    HomeContext* m_homeContext = nullptr;
    ItemProducerType m_producerType = ItemProducerType::Undefined;
    // Meaningful only between a tap on a slot and the choice of a recipe for it.
    int m_selectedSlotIndex = 0;

    HAS_FIELDS(ProductionController);
};
