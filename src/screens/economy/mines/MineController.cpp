/*
 * Connects the panel of a mine with the game's data: render data from the factories goes into the
 * view, and the view's clicks come back as events that buy a level, start a boost or choose an
 * ore. Initialize stores the mine and the opening options, then Open leads to ShowData or, for
 * another mine in the same panel, ShowNewData. Both end in SetViewData, which fills the whole
 * panel. Whether m_onItemSelected is set decides between normal use and choosing an ore, where
 * upgrades, boosters and the chiefs' doors are off.
 */
#include "screens/economy/mines/MineController.h"

#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/FeatureLockController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "screens/economy/boosts/BoosterPurchaseController.h"
#include "screens/progression/chiefs/ManagerDoor.h"

FIELDS(MineController, EntityController)

void MineController::Initialize(int mineId, HomeContext& context, Done onViewActive, Done onShutdown,
                                bool immediate, ItemSelected onItemSelected) {
    m_homeContext = &context;
    m_mine = m_mineDC->GetMine(mineId);
    // Set before Open, because Show reads it to choose between the immediate and the usual
    // opening.
    m_openImmediate = immediate;
    // While the panel is open it keeps the callback it was opened with, so changing to another
    // mine neither starts nor ends the choosing of an ore.
    if (!IsOpen()) m_onItemSelected = std::move(onItemSelected);
    Open(std::move(onViewActive), std::move(onShutdown));
}

void MineController::ShowData(MineView& view) {
    m_subscriptions.Listen(view.onUpgradeClicked, [this](MineStat stat) { Upgrade(stat); });
    m_subscriptions.Listen(view.onStartBoostClicked, [this] { StartBoost(); });
    m_subscriptions.Listen(view.onMinableItemClicked, [this](int index) { SelectItem(index); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { SetViewData(); });
    m_audioSystem->PostEvent(AudioEvent::UI_MINE_OPENED);
    // Boosters can arrive while the panel is shown; the boost block alone depends on their number,
    // so the rest isn't filled again.
    m_subscriptions.Listen(m_inventoryDC->onCurrencyAdded, [this](CurrencyType type, const BigAmount&) {
        if (type == CurrencyType::OrcBooster) SetBoostData();
    });
    SetViewData();
}

// Nothing is subscribed again here: the listeners from ShowData read m_mine when they fire, so
// they already act on the new mine.
void MineController::ShowNewData(MineView&) {
    m_toastController->HideImmediate();
    m_audioSystem->PostEvent(AudioEvent::UI_NEXT_MINE_OPENED);
    SetViewData();
}

void MineController::Show(MineView& view, Done onActive) {
    if (m_openImmediate)
        view.SetViewActiveImmediate(true, std::move(onActive));
    else
        PanelOwner::Show(view, std::move(onActive));
}

void MineController::HandleBackClicked() {
    // Copied before the base class handles the click, so the answer doesn't depend on what closing
    // does to the member. An empty ore tells the caller that none was chosen.
    const ItemSelected onItemSelected = m_onItemSelected;
    PanelOwner::HandleBackClicked();
    if (onItemSelected) onItemSelected(m_mine->Id(), std::nullopt);
}

bool MineController::IsEvent() const { return m_campaignDC->CurrentCampaign().CustomCampaign() != nullptr; }

// The order matters in two places. SetMiningData comes before SetItemSelectionMode, which marks
// the rows that exist at that moment. SetBoostersAvailable comes before SetCurrencyGeneration,
// which hides a line that the former may have shown.
void MineController::SetViewData() {
    m_view->SetName(m_mine->Id());
    m_view->SetModified(m_skillTreeDC->IsMineModified(m_mine->Id()));
    m_view->SetMiningData(m_minableItemRenderDataFactory->Create(*m_mine));
    m_view->SetCargoRateMode(IsEvent());
    for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
        SetStatData(stat);
    for (const ManagerStat stat : {ManagerStat::MineSpeed, ManagerStat::MineCargo}) {
        const auto chief = m_manager20RenderDataFactory->CreateThumbFor(stat, m_mine->Id());
        // The door is set up before the view gets the chief, and left out while an ore is being
        // chosen.
        if (!m_onItemSelected)
            m_managerDoor->Open(chief, *m_homeContext, {MapObjectType::Mine, m_mine->Id()});
        m_view->SetManager(stat, chief, m_manager20RenderDataFactory->CreateToCome(stat, m_mine->Id()));
    }
    m_view->SetUpgradesEnabled(!m_onItemSelected);
    m_view->SetItemSelectionMode(m_onItemSelected != nullptr);
    m_view->SetBoostersAvailable(
        m_featureLockController->IsFeatureUnlocked(LockableFeature::BoostersButton) &&
        m_mapModController->IsFeatureUnlocked(MapFeature::Boosters) && !m_onItemSelected);
    SetBoostData();
    SetCurrencyGeneration();
}

// In an event the load card shows the shipping rate instead, so a change to the load capacity has
// to go through here to keep the right form.
void MineController::SetStatData(MineStat stat) {
    if (stat == MineStat::LoadCapacity && IsEvent())
        m_view->SetCargoRateUpgradeData(
            m_mineUpgradeableVectorRenderDataFactory->CreateCargoRateRenderData(*m_mine));
    else
        m_view->SetUpgradeData(stat, m_mineUpgradeableVectorRenderDataFactory->Create(*m_mine, stat));
}

void MineController::SetBoostData() {
    m_view->SetBoostData(m_boosterWidgetRenderDataFactory->CreateMineBoosterRenderData(m_mine->Id()));
}

void MineController::SetCurrencyGeneration() {
    // The amount generated in one second is the rate that the view shows.
    if (m_mine->CurrencyGeneratorAvailable())
        m_view->SetCurrencyGeneration(m_mine->GetCurrencyGenerated(1).quantity);
    else
        m_view->HideCurrencyGeneration();
}

// Buys one level and refreshes what it changes: the ore rows, the card of this stat and, for the
// mining rate, the generated currency. SetStatData has to come before ShowUpgraded, which reads
// the new tier progress from the card's data.
void MineController::Upgrade(MineStat stat) {
    if (!m_mineDC->Upgrade(*m_mine, stat)) return m_toastController->ShowMessage("#TOAST_NO_COINS");
    m_view->SetMiningData(m_minableItemRenderDataFactory->Create(*m_mine));
    SetStatData(stat);
    m_view->ShowUpgraded(stat);
    if (stat == MineStat::MiningRate) SetCurrencyGeneration();
}

// The booster is spent after both checks, so a refused start costs nothing. Without a booster the
// purchase panel opens instead, with SetViewData as its callback.
void MineController::StartBoost() {
    BoostOrcCollection& boosts = m_boostersDC->OrcsBoost();
    if (!m_inventoryDC->Has(CurrencyType::OrcBooster, 1))
        return m_entityControllerFactory->Create<BoosterPurchaseController>()->Initialize(
            CurrencyType::OrcBooster, WhileHere(&MineController::SetViewData));
    if (!boosts.CanActivateBooster())
        return m_toastController->ShowMessage("#MINE_BOOST_LIMIT_REACHED",
                                              std::vector<TextArgument>{boosts.MaxActiveBoosters()});
    m_inventoryDC->RemoveCurrency(CurrencyType::OrcBooster, 1, CurrencySpendReason::Undefined);
    boosts.GetBooster(m_mine->Id()).ActivateBoost();
    SetViewData();
}

void MineController::SelectItem(int index) {
    const std::vector<Mine::MinableItem>& ores = m_mine->MinableItems();
    // The index comes from a tapped row. With two ores, 0 and 1 pass and 2 is dropped; without a
    // callback a tap does nothing.
    if (m_onItemSelected && index >= 0 && index < static_cast<int>(ores.size()))
        m_onItemSelected(m_mine->Id(), ores[index].type);
}

void MineController::Shutdown() {
    m_toastController->HideImmediate();
    PanelOwner::Shutdown();
}
