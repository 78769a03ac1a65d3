/*
 * Runs the popup in which boosts are started or bought. Most clicks fetch fresh render data, check
 * the row, take the payment and activate the boost; the mine boost is paid with an ad instead. The
 * choice of a mine, the ad and the fade end later, when the popup may have closed, so their
 * callbacks hold on to just what they need. Payment comes right before activation, never at the
 * first click of a choice that can still be dropped.
 */
#include "screens/economy/boosts/BoostersController.h"

#include "core/CoroutineController.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/economy/items/ItemCollection.h"
#include "screens/economy/tribe/TribeWay.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/MapPickers.h"
#include "screens/liveops/purchase/GemsPurchased.h"
#include "services/ads/AdDomainController.h"

FIELDS(BoostersController, EntityController)

void BoostersController::Initialize(HomeContext& homeContext) {
    m_homeContext = &homeContext;
    Open();
}

void BoostersController::ShowData(BoostersView& view) {
    m_subscriptions.Listen(view.onMineBoostButtonClicked, [this] { StartMineBoost(); });
    m_subscriptions.Listen(view.onOrcBoostButtonClicked, [this] { PickMine(); });
    m_subscriptions.Listen(view.onTimeBoostButtonClicked, [this] { SkipTime(); });
    m_subscriptions.Listen(view.onProductionBoostButtonClicked, [this] { StartProductionBoost(); });
    m_subscriptions.Listen(view.onCoinsBoostButtonClicked, [this] { TakeCoins(); });
    // The popup closes first, then the way to the shop is followed from the camp.
    m_subscriptions.Listen(view.onShopButtonClicked, [this] {
        Shutdown();
        Follow(TribeWay::Shop, *m_homeContext, *m_viewTransitionController);
    });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateViewData(); });
    m_subscriptions.Listen(m_adDC->onNoAdsEnabled, [this] { UpdateViewData(); });
    // It can't do without the camp below it.
    m_subscriptions.Listen(m_activityTransitionController->onCurrentActivityChanged,
                           [this](const ClassInfo&) { Shutdown(); });
    view.SetShopAvailable(LeadsAnywhere(TribeWay::Shop));
    UpdateViewData();
}

// Tells the player on failure, so callers just return.
bool BoostersController::CanPay(const BoostersRenderData::Row& row) const {
    if (row.canPay) return true;
    m_toastController->ShowMessage("#TOAST_NO_GEMS");
    return false;
}

// A booster in stock goes before gems: with one held, that one is taken; with none, row.price in
// gems. The inventory is passed in so that this also works from callbacks that don't hold the
// controller.
void BoostersController::Pay(const BoostersRenderData::Row& row, InventoryDomainController& inventory) {
    const Currency price =
        inventory.Has(row.booster, 1) ? Currency{row.booster, 1} : Currency{CurrencyType::Premium, row.price};
    inventory.RemoveCurrency(price, CurrencySpendReason::Undefined);
}

void BoostersController::StartMineBoost() {
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    const auto start = [boosts = m_boostersDC.get()] {
        boosts->MineBoost().ActivateBoost();
        boosts->HandleCurrencyGiftCollected();
    };
    // The boost starts through the domain controller even if the popup has closed during the ad;
    // only the refresh depends on the popup.
    m_adDC->ShowAd(
        AdLocationId::MineBoost,
        [start, refresh = WhileHere(&BoostersController::UpdateViewData)] {
            start();
            refresh();
        },
        nullptr);
}

void BoostersController::PickMine() {
    // A copy of the row goes into the callback, which runs after this controller has shut down.
    const BoostersRenderData::Row row = m_renderDataFactory->Create().orc;
    if (!row.canUse) return m_toastController->ShowMessage("#BOOSTERS_ORC_DISABLED");
    if (!CanPay(row)) return;
    HomeContext& home = *m_homeContext;
    const auto boost = [row, boosts = &m_boostersDC->OrcsBoost(),
                        inventory = m_inventoryDC.get()](const std::vector<PickResult>& picked) {
        // The validator admits only mines, so the pick is read as a MapObjectID; std::get would
        // throw on anything else.
        const int mine = std::get<MapObjectID>(picked.front()).id;
        // Checked again because the state may have changed while the player was choosing.
        // Returning here costs nothing, as payment comes after.
        if (boosts->IsActive(mine) || !boosts->CanActivateBooster()) return;
        Pay(row, *inventory);
        boosts->GetBooster(mine).ActivateBoost();
    };
    // The map is there again once the popup has gone.
    ViewOwner::Shutdown();
    home.CustomSelectionController->StartCustomSelection(
        std::make_shared<MapObjectPicker>(home, "#SKILLTREE_SELECT_MINE_BOOST",
                                          std::make_unique<TypeValidator>(MapObjectType::Mine)),
        boost);
}

void BoostersController::SkipTime() {
    const BoostersRenderData::Row row = m_renderDataFactory->Create().time;
    if (!row.canUse) return m_toastController->ShowMessage("#BOOSTERS_TIME_DISABLED");
    if (!CanPay(row)) return;
    // Holding self keeps the controller alive until the screen is dark, even if the popup is
    // closed meanwhile. Booster or gems are taken only then.
    m_screenLocker->FadeOut([this, self = shared_from_this(), row] {
        Pay(row, *m_inventoryDC);
        const ItemCollection items = m_boostersDC->TimeBoost().ActivateBoost();
        // The view may be gone by the end of the fade; the skip and its items still count.
        if (m_view) UpdateViewData();
        m_entityControllerFactory->Create<ItemCollectionController>()->Initialize(items,
                                                                                  "#BOOSTERS_ITEMS_RECEIVED");
        // The screen stays dark for another 1.5 seconds while the items popup is being opened.
        // Only the locker is captured, so this doesn't need the controller.
        m_coroutineController->DelayAction([locker = m_screenLocker.get()] { locker->FadeIn(nullptr); },
                                           1.5f);
    });
}

void BoostersController::StartProductionBoost() {
    const BoostersRenderData::Row row = m_renderDataFactory->Create().production;
    if (!row.canUse) return m_toastController->ShowMessage("#BOOSTERS_PRODUCTION_DISABLED");
    if (!CanPay(row)) return;
    // Both checks above have passed by now; a refused click leaves the inventory untouched.
    Pay(row, *m_inventoryDC);
    m_boostersDC->ConstructorBoost().ActivateBoost();
}

void BoostersController::TakeCoins() {
    // Unlike the other rows this one has no canUse check; only the price can stand in the way.
    const BoostersRenderData::Row row = m_renderDataFactory->Create().coins;
    if (!CanPay(row)) return;
    Pay(row, *m_inventoryDC);
    // The reward is read before activation, so the popup below shows the amount as it stood when
    // the player paid.
    const Currency reward = m_boostersDC->CoinsBoost().GetReward();
    m_boostersDC->CoinsBoost().ActivateBoost();
    UpdateViewData();
    m_entityControllerFactory->Create<GemsPurchasedController>()->Initialize(reward.type, reward.quantity);
}
