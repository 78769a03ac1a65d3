#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/production/ProductionView.h"

class BoostersDomainController;
class RecepieSelectionController;
class TimedEffect;
class ToastController;
class ViewProvider;
struct HomeContext;

// The panel of the smelter and of the workshop: one and the same, so that opening the other one only changes
// what it shows.
class ProductionController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize(ItemProducerType producerType, HomeContext& homeContext, Done onViewActive,
                    Done onShutdown);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<ProductionView> view);
    void UpdateView();
    void HandleSlotClicked(int slotIndex);
    void HandleRecipeSelected(ItemType type);
    void HandleStopProductionClicked(int slotIndex);
    void HandleUnlockSlotClicked();
    void HandleStartBoostClicked();
    void HandleCurrencyAdded(CurrencyType type);
    CurrencyType BoosterCurrency() const;

    Injected<BoostersDomainController> m_boostersDC;
    Injected<BoosterWidgetRenderData::Factory> m_boosterRenderDataFactory;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProducerRenderData::Factory> m_renderDataFactory;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    ViewPtr<ProductionView> m_productionView;
    std::shared_ptr<RecepieSelectionController> m_recipeSelectionController;    // while its popup is open
    ItemProducerType m_producerType = ItemProducerType::Undefined;
    int m_selectedSlotIndex = 0;
    HomeContext* m_homeContext = nullptr;    // none: the panel is closed
    Done m_onViewActive, m_onShutdown;

    HAS_FIELDS(ProductionController);
};
