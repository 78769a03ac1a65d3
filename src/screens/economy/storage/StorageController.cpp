/*
 * Turns taps in the storage panel into sales, recipe unlocks and market resets, and writes the
 * results back into its widgets. ShowData subscribes to everything and then fills the view; a
 * choice goes through HandleItemSelected, which keeps a copy in m_selectedItem and decides which
 * widgets show. Changes to auto-sell, recipes or stat modifiers build new render data and go down
 * the same path again. A sale takes two steps, a short delay under a screen lock and then Sell,
 * and Shutdown has to be able to break in between them.
 */
#include "screens/economy/storage/StorageController.h"

#include "data/InventoryDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/currency/RewardFlight.h"
#include "progression/trees/MapModifierController.h"
#include "screens/economy/storage/StorageCraftWidget.h"
#include "screens/economy/storage/StorageMinableWidget.h"
#include "screens/economy/storage/StorageOreSourcesWidget.h"
#include "screens/economy/storage/StorageSellWidget.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/progression/chiefs/ManagerDoor.h"
#include "services/saves/ProfileController.h"

#include <algorithm>

FIELDS(StorageController, EntityController)

void StorageController::Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown) {
    // Set before Open, because ShowManager dereferences it as soon as an item is chosen.
    m_homeContext = &homeContext;
    Open(std::move(onViewActive), std::move(onShutdown));
}

// The listeners are in place before the view gets its data, so a choice raised while it fills is
// not lost. ListenToWidgets also hides the widgets first, which lets a selection switch on what it
// needs.
void StorageController::ShowData(StorageView& view) {
    m_subscriptions.Listen(view.onItemSelected,
                           [this](StorageItemRenderData& item) { HandleItemSelected(item); });
    m_subscriptions.Listen(view.onSelectionCleared, [this] { HandleSelectionCleared(); });
    m_subscriptions.Listen(view.onMarketResetClicked, [this] { HandleMarketResetClicked(); });
    ListenToWidgets();
    m_subscriptions.Listen(m_viewEventController->OnWalletUpdated, [this] { UpdateSellWidget(); });
    // Modifiers can change prices, rates and unlocked features alike, so the whole data is built
    // again instead of the sale alone.
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { ShowNewData(*m_view); });
    view.Initialize(m_renderDataFactory->Create());
}

// The chosen item is looked up again by its type, since the old copy still holds the former price
// and rate. An open list of ore sources is filled anew as well; a closed one stays closed.
void StorageController::ShowNewData(StorageView& view) {
    view.SetMarket(m_renderDataFactory->Create());
    if (!m_selectedItem) return;
    HandleItemSelected(*m_renderDataFactory->Create(m_selectedItem->itemType));
    if (view.OreSourcesWidget().GetObject().IsActive()) ShowOreSources(m_selectedItem->itemType);
}

void StorageController::ListenToWidgets() {
    StorageSellWidget& sale = m_view->SellWidget();
    StorageCraftWidget& craft = m_view->CraftWidget();
    StorageMinableWidget& mining = m_view->MinableWidget();
    StorageOreSourcesWidget& sources = m_view->OreSourcesWidget();
    sale.Initialize();
    craft.Initialize();
    sources.Initialize();
    for (Component* widget : std::initializer_list<Component*>{&sale, &craft, &mining, &sources})
        widget->GetObject().SetActive(false);

    // Both widgets flip on the same tap, so the ore's rate and the sale agree on the unit they
    // show.
    m_subscriptions.Listen(mining.onRateSwitchClicked, [this, &mining, &sale] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        mining.SwitchRate();
        sale.SwitchRate();
    });
    m_subscriptions.Listen(sale.OnSliderValueChanged, [this](float) { UpdateSellWidget(); });
    m_subscriptions.Listen(sale.OnSellClicked, [this] { HandleSellClicked(); });
    m_subscriptions.Listen(sale.OnSellInactiveClicked,
                           [this] { m_toastController->ShowMessage("#TOAST_NOTHING_TO_SELL"); });
    m_subscriptions.Listen(sale.OnAutoSellClicked, [this](bool isOn) { HandleAutoSellClicked(isOn); });
    m_subscriptions.Listen(craft.onUnlockButtonClicked, [this] { HandleUnlockClicked(); });
    m_subscriptions.Listen(sources.onCloseButtonClicked,
                           [&sources] { sources.GetObject().SetActive(false); });
    m_subscriptions.Listen(sources.onFocusMineClicked, [this](int mineId) {
        const MapObjectID mine{MapObjectType::Mine, mineId};
        m_homeContext->SelectionController->PointOut(mine);
        m_homeContext->CameraController->FocusMapObject(mine, true, 2, Ease::OutCubic);
    });
}

// Keeps a copy, so the argument may be a temporary, as it is when ShowNewData calls. The craft
// widget is switched off first and ShowRecipe alone brings it back. UpdateSellWidget comes last
// because it reads m_selectedItem.
void StorageController::HandleItemSelected(StorageItemRenderData& item) {
    m_selectedItem = std::make_shared<StorageItemRenderData>(item);
    m_view->SetNoSelectionLabelActive(false);
    m_view->SetUnlockNextAreaLabelActive(false);
    m_view->SellWidget().GetObject().SetActive(item.IsUnlocked());
    m_view->CraftWidget().GetObject().SetActive(false);
    m_view->MinableWidget().GetObject().SetActive(!item.recipe);
    if (item.recipe)
        ShowRecipe(item);
    else
        ShowMiningRate(item.itemType);
    ShowManager(item);
    UpdateSellWidget();
}

void StorageController::ShowManager(const StorageItemRenderData& item) {
    const auto chief = m_renderDataFactory->CreateManager(item);
    m_managerDoor->Open(chief, *m_homeContext, {MapObjectType::Storage});
    m_view->SellWidget().SetManager(chief, m_view->Loader());
}

// A recipe of a later area shows the label about the next area in place of the craft widget; the
// two are never switched on together here.
void StorageController::ShowRecipe(const StorageItemRenderData& item) {
    const bool isAvailable = item.recipe->availableInThisArea;
    m_view->SetUnlockNextAreaLabelActive(!isAvailable);
    m_view->CraftWidget().GetObject().SetActive(isAvailable);
    if (isAvailable) m_view->CraftWidget().InitWidgets(item.recipe, m_view->Loader());
}

void StorageController::ShowMiningRate(ItemType type) {
    // The widget gets data of its own, so the click handler set here does not end up in
    // m_selectedItem. The handler captures the type by value and outlives this call.
    const auto item = m_renderDataFactory->Create(type);
    item->onClicked = [this, type] {
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        ShowOreSources(type);
    };
    m_view->MinableWidget().InitWidgets(item, m_view->Loader());
}

void StorageController::HandleSelectionCleared() {
    m_selectedItem = nullptr;
    m_view->SetNoSelectionLabelActive(true);
    m_view->SetUnlockNextAreaLabelActive(false);
    m_view->SellWidget().GetObject().SetActive(false);
    // The material list is ended as well as hidden, so no tiles of the former recipe stay behind.
    m_view->CraftWidget().Shutdown();
    m_view->CraftWidget().GetObject().SetActive(false);
    m_view->MinableWidget().Clear();
    m_view->MinableWidget().GetObject().SetActive(false);
}

// The slider's left end offers one unit, its right end all there is: now, not when it was moved.
float StorageController::SellShare() const {
    const float stock = m_inventoryDC->GetItemQuantity(m_selectedItem->itemType);
    const float slider = m_view->SellWidget().SellSliderValue();
    // With 200 in stock and the slider at 0 the share is 0.005001, which makes 1.0002 units: the
    // small addend keeps rounding from pushing it below one. Near the right end the sum passes 1
    // and is clamped. An empty stock would mean dividing by zero, so the slider's value is
    // returned as it is.
    return stock == 0 ? slider : std::clamp(slider + 1 / stock + 0.000001f, 0.0f, 1.0f);
}

// Runs on slider moves, wallet updates and new selections. Quantity and revenue come from the
// current stock, while bonus, tier and rate come from the copy made at selection.
void StorageController::UpdateSellWidget() {
    if (!m_selectedItem) return;
    const StorageItemRenderData& item = *m_selectedItem;
    const float quantity = m_inventoryDC->GetQuantity(item.itemType, SellShare());
    m_view->SellWidget().SetData(
        {.unitValue = m_itemInfo->GetItemValue(item.itemType),
         .itemTier = item.itemTier,
         .marketBonus = item.marketBonus,
         .miningRate = item.miningRate,
         .sellQuantity = quantity,
         .revenue = m_itemInfo->GetItemValue(item.itemType, quantity),
         .autoSellToggleEnabled = m_mapModifierController->IsFeatureUnlocked(MapFeature::Autosell),
         .autoEnabled = m_inventoryDC->IsAutoEnabled(item.itemType)});
}

void StorageController::HandleSellClicked() {
    constexpr float kSaleTime = 0.15f;
    // Less than one whole unit is not sold: a stock of 0.4 gives a share of 1 and a quantity of
    // 0.4, and the tap ends here without a message.
    if (!m_selectedItem || m_inventoryDC->GetQuantity(m_selectedItem->itemType, SellShare()) < 1) return;
    // Holds the screen for the 0.15 seconds until Sell runs. Whatever ends the delay must release
    // the lock and hide the label, as Sell and Shutdown both do.
    m_saleLock.Hold();
    m_view->SetSellingLabelActive(true);
    m_sale = m_coroutineController->DelayAction([this] { Sell(); }, kSaleTime);
}

void StorageController::Sell() {
    // The delay has run out, so the handle is dropped; otherwise Shutdown would take the sale for
    // one still under way.
    m_sale = nullptr;
    m_saleLock.Release();
    m_view->SetSellingLabelActive(false);
    // The coins that fly are the difference in the wallet, not the revenue shown before: 1000
    // before and 1250 after sends 250.
    const BigAmount before = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins);
    // The share is worked out again here, so goods that came in during the delay count. At the
    // slider's left end it is still about one unit.
    m_inventoryDC->Sell(m_selectedItem->itemType, SellShare());
    m_rewardFlight->Fly(
        {CurrencyType::Coins, m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins) - before},
        m_view->SellWidget().SellButton());
    m_profileController->Save();
    m_audioSystem->PostEvent(AudioEvent::UI_ITEM_SOLD);
    UpdateSellWidget();
}

void StorageController::HandleAutoSellClicked(bool isOn) {
    if (!m_selectedItem) return;
    m_inventoryDC->SetAutoSell(m_selectedItem->itemType, isOn);
    // The copy and the tile still carry the old auto-sell flag, so both are replaced.
    RefreshSelectedItem();
}

void StorageController::HandleUnlockClicked() {
    if (!m_selectedItem) return;
    ItemProducer* producer = m_productionDC->GetProducer(m_selectedItem->producer);
    // The craft widget raises the same event from its inactive button, so a refusal is expected
    // here and answered with the toast. A null producer takes that branch too.
    if (producer && producer->UnlockRecepie(m_selectedItem->itemType))
        RefreshSelectedItem();
    else
        m_toastController->ShowMessage("#TOAST_NO_COINS");
}

// Needs a selection, which its callers check. The tile and the widgets beside it are given the
// same new data, so they cannot disagree.
void StorageController::RefreshSelectedItem() {
    const auto item = m_renderDataFactory->Create(m_selectedItem->itemType);
    m_view->UpdateSelectedItem(item);
    HandleItemSelected(*item);
}

void StorageController::ShowOreSources(ItemType ore) {
    std::vector<MinePreviewRenderData> mines;
    for (const int mineId : m_mineDC->GetMinesContaining(ore))
        mines.push_back(m_minePreviewRenderDataFactory->Create(mineId, ore));
    // Leaves before the widget is switched on, because InitWidgets wants at least one mine.
    if (mines.empty()) return;
    m_view->OreSourcesWidget().GetObject().SetActive(true);
    m_view->OreSourcesWidget().InitWidgets(mines);
}

void StorageController::HandleMarketResetClicked() {
    // Checked again at the tap, since the availability in the view's data dates from when that was
    // built.
    if (!m_marketDC->IsForceRefreshAvailable()) return m_toastController->ShowMessage("#TOAST_PRICES_ONCE");
    m_marketDC->ForceRefreshMarket();
    m_view->RecreateMarket(m_renderDataFactory->Create());
}

void StorageController::Shutdown() {
    if (m_sale) {    // the panel was closed from elsewhere: nothing is sold
        // The handle is cleared in the same step as the delay is stopped, so a second Shutdown
        // finds no sale and does not release the lock twice.
        m_coroutineController->Stop(std::exchange(m_sale, nullptr));
        m_saleLock.Release();
        m_view->SetSellingLabelActive(false);
    }
    // The view may be absent here, hence the check. The base class shuts down last, after the
    // widgets have been reached through m_view.
    if (m_view) m_view->CraftWidget().Shutdown();
    m_selectedItem = nullptr;
    PanelOwner::Shutdown();
}
