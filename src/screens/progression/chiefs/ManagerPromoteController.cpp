/*
 * Takes a chief's id from the entrance data, finds the manager and promotes him one level per
 * click. A click goes to HandlePromoteClicked, which either promotes at once or, if the level
 * costs cards, opens a popup whose yes leads to the same Promote. Promote checks cards and valor,
 * changes the manager, saves, and only then refreshes the view and reports the event.
 */
#include "screens/progression/chiefs/ManagerPromoteController.h"

#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/chiefs/ManagerPromoteActivity.h"
#include "screens/progression/chiefs/ManagerPromoteConfirm.h"
#include "services/saves/ProfileController.h"

FIELDS(ManagerPromoteController, EntityController)
FIELDS(ManagerPromoteActivity, Activity)

EntranceData ManagerPromoteActivity::For(int managerId) {
    auto data = std::make_shared<TransitionData>();
    data->managerId = managerId;
    return data;
}

void ManagerPromoteController::Initialize(EntranceData data) {
    // Entrance data of another type become null here, and ShowData then goes back instead of
    // showing a chief.
    m_data = std::dynamic_pointer_cast<const TransitionData>(data);
    Open();
}

void ManagerPromoteController::Shutdown() {
    m_toastController->HideImmediate();
    // The popup is a controller of its own, so it is closed here before the screen beneath it.
    if (m_confirmation) m_confirmation->Shutdown();
    ScreenOwner::Shutdown();
}

void ManagerPromoteController::ShowData(ManagerPromoteFullView& view) {
    m_manager = m_data ? m_manager20DC->GetManager(m_data->managerId) : nullptr;
    if (!m_manager) return OnBackClicked();
    m_subscriptions.Listen(view.promoteClicked, [this] { HandlePromoteClicked(); });
    // A change of the wallet touches only what depends on valor; the chief's tile isn't built
    // again.
    m_subscriptions.Listen(m_viewEventController->OnWalletUpdated, [this] {
        m_view->SetValorHeld(m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken));
    });
    SetViewData();
}

void ManagerPromoteController::SetViewData() {
    m_view->SetViewData(m_manager20RenderDataFactory->Create(*m_manager),
                        m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken));
}

void ManagerPromoteController::HandlePromoteClicked() {
    // A held button keeps sending clicks, so those that come while the popup is open are dropped.
    // A popup that was shut without a yes no longer counts, and the player can ask again.
    if (m_manager->IsMaxLevel() || (m_confirmation && !m_confirmation->WasShutdown())) return;
    if (m_manager20DC->GetUpgradePrice(*m_manager).duplicatesCount <= 0) return Promote();
    m_view->EndRepeat();    // whoever holds the button doesn't mean the cards
    m_confirmation = m_entityControllerFactory->Create<ManagerPromoteConfirmController>();
    m_confirmation->Initialize(*m_manager, WhileHere(&ManagerPromoteController::Promote));
}

void ManagerPromoteController::Promote() {
    // Copied before the promotion, because the star and the telemetry below need the price of this
    // level, not of the next.
    const ManagerDefinition::ManagerPromotePrice price = m_manager20DC->GetUpgradePrice(*m_manager);
    // Both checks come before the popup is closed: if one fails, the toast appears and the popup
    // stays.
    if (m_manager20DC->GetDuplicateCount(m_manager->Id()) < price.duplicatesCount)
        return m_toastController->ShowMessage("#TOAST_NO_CARDS");
    if (!m_inventoryDC->Has(CurrencyType::ValorToken, price.price))
        return m_toastController->ShowMessage("#TOAST_NO_VALOR");
    // The member is emptied first, while the local pointer keeps the popup alive through its
    // Shutdown.
    if (const auto confirmation = std::exchange(m_confirmation, nullptr)) confirmation->Shutdown();
    // Must be read before PromoteManager, or the label would count from the new value to itself.
    const float before = m_manager20DC->GetMultiplier(*m_manager);
    if (!m_manager20DC->PromoteManager(m_manager->Id())) return;
    m_profileController->Save();
    SetViewData();
    m_view->CountMultiplier(before, m_manager20DC->GetMultiplier(*m_manager));
    m_view->Celebrate(price.duplicatesCount > 0);
    // The level is read after the promotion: a chief who now has level 5 is reported as going from
    // 4 to 5.
    m_telemetry->SendObject(ManagerPromotedEvent{
        m_manager->Id(), m_manager->Level() - 1, m_manager->Level(), m_manager->Definition().managerType,
        m_manager->Definition().managerRarity, price.duplicatesCount, price.price});
}

static const DeveloperCommand kOpenManagerPromote(
    "open ManagerPromote", "a chief whom the player owns, by his id",
    [](Services& game, int id) -> std::string {
        if (!game.Get<Manager20DomainController>().Has(id)) return "nobody knows him yet";
        game.Get<ViewTransitionController>().EnterActivity<ManagerPromoteActivity>(
            ManagerPromoteActivity::For(id));
        return "";
    });
