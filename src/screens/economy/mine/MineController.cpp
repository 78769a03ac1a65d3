/*
 * Opens the panel of a mine, keeps it up to date and carries out what the player does there.
 * Initialize asks for the view, ViewReady subscribes to its events and to the domain controllers,
 * and SetViewData then fills it from m_mine; later events refresh the whole panel or just the part
 * they touch. A set m_onItemSelected turns the panel into a chooser of ores without upgrades or
 * boosters. Shutdown undoes all of this and resets the members, so that the controller can be
 * opened again.
 */
#include "screens/economy/mine/MineController.h"

#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/tutorial/FeatureLockController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewProvider.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"

FIELDS(MineController, EntityController)

void MineController::Initialize(int mineId, HomeContext&, Done onViewActive, Done onShutdown, bool immediate,
                                ItemSelected onItemSelected) {
    // One step puts in the new mine and tells whether there was one before; m_mine thus doubles as
    // the sign that the panel is open or on its way.
    const bool isOpen = std::exchange(m_mine, m_mineDC->GetMine(mineId)) != nullptr;
    m_onViewActive = std::move(onViewActive);
    m_onShutdown = std::move(onShutdown);
    m_openImmediate = immediate;
    if (!isOpen) {
        EntityController::Initialize();
        m_onItemSelected = std::move(onItemSelected);
        // If another mine is asked for before the view has come, neither branch runs: just the
        // members change, and ViewReady then shows the newest mine.
        m_viewProvider->GetView(this, &MineController::ViewReady);
    } else if (m_mineView) {
        m_toastController->HideImmediate();
        m_audioSystem->PostEvent(AudioEvent::UI_NEXT_MINE_OPENED);
        SetViewData();
    }
}

void MineController::ViewReady(ViewPtr<MineView> view) {
    m_mineView = std::move(view);
    m_subscriptions.Listen(m_mineView->onBackButtonClicked, [this] { Shutdown(); });
    m_subscriptions.Listen(m_mineView->onUpgradeClicked, [this](MineStat stat) { Upgrade(stat); });
    m_subscriptions.Listen(m_mineView->onStartBoostClicked, [this] { StartBoost(); });
    m_subscriptions.Listen(m_mineView->onMinableItemClicked, [this](int index) { SelectItem(index); });
    m_subscriptions.Listen(m_statModDC->OnStatModifiersUpdated, [this] { SetViewData(); });
    m_subscriptions.Listen(m_boostersDC->OrcsBoost().onBoostActiveStateChanged, [this](bool, int mineId) {
        // A boost at another mine changes nothing on this panel.
        if (mineId == m_mine->Id()) SetViewData();
    });
    m_audioSystem->PostEvent(AudioEvent::UI_MINE_OPENED);
    // New orc boosters affect the boost widget alone, so the rest is not rebuilt.
    m_subscriptions.Listen(m_inventoryDC->onCurrencyAdded, [this](CurrencyType type, const BigAmount&) {
        if (type == CurrencyType::OrcBooster) SetBoostData();
    });
    // The view is filled before it is made active, so it does not appear with empty labels.
    SetViewData();
    if (m_openImmediate)
        m_mineView->SetViewActiveImmediate(true, m_onViewActive);
    else
        m_mineView->SetViewActive(true, m_onViewActive);
}

bool MineController::IsEvent() const { return m_campaignDC->CurrentCampaign().CustomCampaign() != nullptr; }

void MineController::SetViewData() {
    m_mineView->SetName(m_mine->Id());
    m_mineView->SetModified(m_skillTreeDC->IsMineModified(m_mine->Id()));
    m_mineView->SetMiningData(m_minableItemRenderDataFactory->Create(*m_mine));
    m_mineView->SetCargoRateMode(IsEvent());
    for (const MineStat stat : {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity})
        SetStatData(stat);
    // Choosing an ore and upgrading exclude each other: the same callback switches one on and the
    // other off.
    m_mineView->SetUpgradesEnabled(!m_onItemSelected);
    m_mineView->SetItemSelectionMode(m_onItemSelected != nullptr);
    // Three conditions must hold together: the feature is unlocked, the map allows boosters, and
    // no ore is being chosen.
    m_mineView->SetBoostersAvailable(
        m_featureLockController->IsFeatureUnlocked(LockableFeature::BoostersButton) &&
        m_mapModController->IsFeatureUnlocked(MapFeature::Boosters) && !m_onItemSelected);
    SetBoostData();
    SetCurrencyGeneration();
}

void MineController::SetStatData(MineStat stat) {
    // In an event the load capacity card shows the cargo rate instead; the other two stats take
    // the usual path.
    if (stat == MineStat::LoadCapacity && IsEvent())
        m_mineView->SetCargoRateUpgradeData(
            m_mineUpgradeableVectorRenderDataFactory->CreateCargoRateRenderData(*m_mine));
    else
        m_mineView->SetUpgradeData(stat, m_mineUpgradeableVectorRenderDataFactory->Create(*m_mine, stat));
}

void MineController::SetBoostData() {
    m_mineView->SetBoostData(m_boosterWidgetRenderDataFactory->CreateMineBoosterRenderData(m_mine->Id()));
}

void MineController::SetCurrencyGeneration() {
    if (m_mine->CurrencyGeneratorAvailable())
        m_mineView->SetCurrencyGeneration(m_mine->GetCurrencyGenerated(1).quantity);
    else
        m_mineView->HideCurrencyGeneration();
}

void MineController::Upgrade(MineStat stat) {
    // Upgrade tries the purchase itself and reports by its result, so a refusal ends here with no
    // card refreshed.
    if (!m_mineDC->Upgrade(*m_mine, stat)) return m_toastController->ShowMessage("#TOAST_NO_COINS");
    // The ores are rebuilt after an upgrade of whichever stat, since their data compares the
    // delivered rate with the mined one.
    m_mineView->SetMiningData(m_minableItemRenderDataFactory->Create(*m_mine));
    SetStatData(stat);
    if (stat == MineStat::MiningRate) SetCurrencyGeneration();
}

void MineController::StartBoost() {
    BoostOrcCollection& boosts = m_boostersDC->OrcsBoost();
    // Without a booster the click has no effect, not even a toast.
    if (!m_inventoryDC->Has(CurrencyType::OrcBooster, 1)) return;
    if (!boosts.CanActivateBooster())
        return m_toastController->ShowMessage("#MINE_BOOST_LIMIT_REACHED",
                                              std::vector<TextArgument>{boosts.MaxActiveBoosters()});
    // The booster is paid for after the limit check, so a click at the limit costs nothing.
    m_inventoryDC->RemoveCurrency(CurrencyType::OrcBooster, 1, CurrencySpendReason::Undefined);
    boosts.GetBooster(m_mine->Id()).ActivateBoost();
    SetViewData();
}

void MineController::SelectItem(int index) {
    const std::vector<Mine::MinableItem>& ores = m_mine->MinableItems();
    // With three ores the places 0 to 2 are accepted. The size is cast to int because a negative
    // index compared with an unsigned size would turn into a huge number.
    if (m_onItemSelected && index >= 0 && index < static_cast<int>(ores.size()))
        m_onItemSelected(m_mine->Id(), ores[index].type);
}

void MineController::Shutdown() {
    m_toastController->HideImmediate();
    // Subscriptions go first, so that no event reaches a handler once m_mineView and m_mine are
    // null.
    m_subscriptions.Clear();
    // The view is still null if the panel is closed before it has come.
    if (m_mineView) m_mineView->DeactivateAndRelease();
    m_mineView = nullptr;
    m_mine = nullptr;
    m_onItemSelected = nullptr;
    EntityController::Shutdown();
    // Runs last, when the members are reset, so the callback may open the next panel with this
    // same controller.
    if (const Done onShutdown = std::exchange(m_onShutdown, nullptr); onShutdown) onShutdown();
}
