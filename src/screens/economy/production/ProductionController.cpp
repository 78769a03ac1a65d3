/*
 * Runs the panel of one producer: it turns taps into changes of the producer, the boosts and the
 * inventory, then redraws from fresh data. Initialize picks the producer, ShowData connects the
 * events and fills the view, and most handlers end in UpdateView. Choosing a recipe takes two
 * steps, HandleSlotClicked and HandleRecipeSelected, joined by the remembered slot index.
 */
#include "screens/economy/production/ProductionController.h"

#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/economy/boosts/BoosterPurchaseController.h"
#include "screens/economy/production/RecepieSelectionController.h"
#include "screens/progression/chiefs/ManagerDoor.h"

FIELDS(ProductionController, EntityController)

void ProductionController::Initialize(ItemProducerType producerType, HomeContext& homeContext,
                                      Done onViewActive, Done onShutdown) {
    CloseRecipes();    // of the other producer
    // The context and the type are stored before Open, because ShowData reads both through
    // GetViewData.
    m_homeContext = &homeContext;
    m_producerType = producerType;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void ProductionController::ShowData(ProductionView& shown) {
    m_subscriptions.Listen(shown.onStartBoostClicked, [this] { HandleStartBoostClicked(); });
    m_subscriptions.Listen(shown.onSlotClicked, [this](int slot) { HandleSlotClicked(slot); });
    m_subscriptions.Listen(shown.onUnlockSlotClicked, [this] { HandleUnlockSlotClicked(); });
    m_subscriptions.Listen(shown.onStopProductionClicked,
                           [this](int slot) { HandleStopProductionClicked(slot); });
    // Other currencies are ignored, since the full redraw here serves only the count of this
    // producer's boosters.
    m_subscriptions.Listen(m_inventoryDC->onCurrencyAdded, [this](CurrencyType type, const BigAmount&) {
        if (type == BoosterCurrency()) UpdateView();
    });
    // A changed wallet affects only whether the next slot can be paid for, so the slots are not
    // rebuilt.
    m_subscriptions.Listen(m_viewEventController->OnWalletUpdated, [this] { UpdateNewSlot(); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateView(); });
    shown.Initialize(GetViewData());
    UpdateNewSlot();
}

ItemProducerRenderData ProductionController::GetViewData() const {
    const bool isRefinery = m_producerType == ItemProducerType::Refinery;
    const MapObjectID building{isRefinery ? MapObjectType::Refinery : MapObjectType::Constructor};
    ItemProducerRenderData data = m_renderDataFactory->Create(m_producerType);
    // Free slots are null and skipped. A running process without a manager still passes its null
    // managerRenderData on to the door.
    for (const auto& process : data.productionProcessRenderData)
        if (process) m_managerDoor->Open(process->managerRenderData, *m_homeContext, building);
    return data;
}

void ProductionController::UpdateView() {
    // SetViewData decides whether the unlock button is seen but leaves its price alone, hence the
    // second step.
    m_view->SetViewData(GetViewData());
    UpdateNewSlot();
}

void ProductionController::UpdateNewSlot() {
    const BigAmount price = m_productionDC->GetProducer(m_producerType)->SlotUnlockPrice();
    m_view->SetNewSlotPrice(price, m_inventoryDC->Has(CurrencyType::Coins, price));
}

void ProductionController::HandleSlotClicked(int slotIndex) {
    // A second finger comes too late: the popup belongs to the slot of the first.
    if (m_recipeSelectionController && !m_recipeSelectionController->WasShutdown()) return;
    ItemProducer& producer = *m_productionDC->GetProducer(m_producerType);
    // Kept for HandleRecipeSelected, whose callback brings the item type but not the slot.
    m_selectedSlotIndex = slotIndex;
    m_recipeSelectionController = m_entityControllerFactory->Create<RecepieSelectionController>();
    m_recipeSelectionController->Initialize(producer, producer.GetSlotProcessItemType(slotIndex),
                                            [this](ItemType type) { HandleRecipeSelected(type); });
}

void ProductionController::HandleRecipeSelected(ItemType type) {
    // The type was passed by value, so it stays valid when the popup goes first.
    CloseRecipes();
    m_productionDC->GetProducer(m_producerType)->CreatePocess(type, m_selectedSlotIndex);
    UpdateView();
}

void ProductionController::HandleStopProductionClicked(int slotIndex) {
    m_productionDC->GetProducer(m_producerType)->DestroyProcess(slotIndex);
    UpdateView();
}

void ProductionController::HandleUnlockSlotClicked() {
    // Reached even when coins are short, because the view reports taps on the grey button as well.
    // A refusal shows the toast and leaves the panel as it was.
    if (!m_productionDC->GetProducer(m_producerType)->AddSlot())
        return m_toastController->ShowMessage("#TOAST_NO_COINS");
    m_audioSystem->PostEvent(AudioEvent::UI_UPGRADE_CLICK);
    UpdateView();
}

CurrencyType ProductionController::BoosterCurrency() const {
    return m_producerType == ItemProducerType::Refinery ? CurrencyType::RefineryBooster
                                                        : CurrencyType::ProductionBooster;
}

void ProductionController::HandleStartBoostClicked() {
    const Currency booster = {BoosterCurrency(), 1};
    // Both the start button and the one for getting more lead here, so the stock decides: with
    // none left the purchase opens and nothing is spent.
    if (!m_inventoryDC->Has(booster))
        return m_entityControllerFactory->Create<BoosterPurchaseController>()->Initialize(
            booster.type, WhileHere(&ProductionController::UpdateView));
    // Exactly one booster is paid for each activation, and the redraw at the end shows the new
    // count and the timer.
    m_inventoryDC->RemoveCurrency(booster, CurrencySpendReason::Undefined);
    if (m_producerType == ItemProducerType::Refinery)
        m_boostersDC->RefineryBoost().ActivateBoost();
    else
        m_boostersDC->ConstructorBoost().ActivateBoost();
    UpdateView();
}

void ProductionController::CloseRecipes() {
    // The member is emptied before Shutdown runs, so a call that comes back here during it finds
    // nothing left to close.
    if (m_recipeSelectionController) std::exchange(m_recipeSelectionController, nullptr)->Shutdown();
}

void ProductionController::Shutdown() {
    // The popup goes before the panel, as its callback points to this controller.
    CloseRecipes();
    PanelOwner::Shutdown();
}
