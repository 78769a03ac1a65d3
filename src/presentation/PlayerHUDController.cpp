#include "presentation/PlayerHUDController.h"

#include "data/InventoryDomainController.h"
#include "presentation/HudView.h"
#include "presentation/MessageController.h"
#include "presentation/ViewEventController.h"

void PlayerHUDController::Initialize() {
    m_subscriptions.Listen(m_viewEventController->OnWalletUpdated, [this] { HandleWalletUpdated(); });
}

void PlayerHUDController::RegisterPlayerHUD(HudView& view) {
    UnregisterPlayerHUD(view);
    for (const CurrencyType currency : HudView::SupportedCurrencies())
        view.SetCurrency(currency, m_inventoryDomainController->GetCurrencyQuantity(currency));
    Subscriptions clicks;
    clicks.Listen(view.onHUDCurrencyClicked, [this](CurrencyType, std::string_view) {
        m_messageController->ShowMessage("#MESSAGE_CURRENCY", "#MESSAGE_CURRENCY_DESCRIPTION");
    });
    m_playerHUDs.push_back({&view, std::move(clicks)});
}

void PlayerHUDController::UnregisterPlayerHUD(HudView& view) {
    std::erase_if(m_playerHUDs, [&](const Strip& strip) { return strip.view == &view; });
}

void PlayerHUDController::HandleWalletUpdated() {
    for (const CurrencyType currency : HudView::SupportedCurrencies()) {
        const BigAmount amount = m_inventoryDomainController->GetCurrencyQuantity(currency);
        for (const Strip& strip : m_playerHUDs) strip.view->AnimateCurrency(currency, amount);
    }
}
