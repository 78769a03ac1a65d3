/*
 * Spends one token on a random perk, saves, and shows the panel anew with the drawn perk.
 */
#include "screens/progression/perks/PerkController.h"

#include "data/InventoryDomainController.h"
#include "presentation/ToastController.h"
#include "services/saves/ProfileController.h"

FIELDS(PerkController, EntityController)

void PerkController::ShowData(PerkPanelView& view) {
    m_subscriptions.Listen(view.onOpenButtonClicked, [this] { HandleOpenClicked(); });
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    view.SetViewData(m_perkViewRenderDataFactory->Create());
}

void PerkController::HandleOpenClicked() {
    if (!m_inventoryDC->Has(CurrencyType::PerkToken, 1))
        return m_toastController->ShowMessage("#TOAST_NO_PERKCRYSTAL");
    m_inventoryDC->RemoveCurrency(CurrencyType::PerkToken, 1, CurrencySpendReason::Undefined);
    const Perk& drawn = m_perkDC->AddRandomPerk();
    // Saved after both steps, so the spent token and the new level go into the same save.
    m_profileController->Save();
    m_view->SetViewData(m_perkViewRenderDataFactory->Create());
    // The perk lies in the array of Perks, so its distance from the start is its index.
    m_view->ShowDrawn(static_cast<int>(&drawn - m_perkDC->Perks().data()));
}
