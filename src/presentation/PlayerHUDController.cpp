/*
 * Keeps the amounts in all registered strips up to date. A strip gets them when it registers, and
 * again whenever the wallet or the unseen rewards change; both ways go through Shown, so they
 * agree. The list holds plain pointers, so a view must unregister before it goes.
 */
#include "presentation/PlayerHUDController.h"

#include "data/InventoryDomainController.h"
#include "presentation/HudView.h"
#include "presentation/MessageController.h"
#include "presentation/ViewEventController.h"
#include "presentation/currency/UnseenRewards.h"

#include <ranges>

void PlayerHUDController::Initialize() {
    m_subscriptions.Listen(m_viewEventController->OnWalletUpdated, [this] { UpdateStrips(); });
    m_subscriptions.Listen(m_unseenRewards->onChanged, [this] { UpdateStrips(); });
}

void PlayerHUDController::RegisterPlayerHUD(HudView& view) {
    // A view that registers twice keeps a single entry, so a tap isn't answered twice. It also
    // moves to the end of the list, where FindCounter begins.
    UnregisterPlayerHUD(view);
    for (const CurrencyType currency : HudView::SupportedCurrencies())
        view.SetCurrency(currency, Shown(currency));
    Subscriptions clicks;
    clicks.Listen(view.onHUDCurrencyClicked, [this](CurrencyType, std::string_view) {
        m_messageController->ShowMessage("#MESSAGE_CURRENCY", "#MESSAGE_CURRENCY_DESCRIPTION");
    });
    // The subscription lives in the entry and goes with it when the view unregisters.
    m_playerHUDs.push_back({&view, std::move(clicks)});
}

void PlayerHUDController::UnregisterPlayerHUD(HudView& view) {
    std::erase_if(m_playerHUDs, [&](const Strip& strip) { return strip.view == &view; });
}

Object* PlayerHUDController::FindCounter(CurrencyType currency) const {
    // From the newest strip back; one whose container is missing or switched off is passed over.
    for (const Strip& strip : m_playerHUDs | std::views::reverse)
        if (Object* counter = strip.view->GetContainerForCurrency(currency);
            counter && counter->IsSwitchedOn())
            return counter;
    return nullptr;
}

// Spent before it was seen: the counter stays at 0.
BigAmount PlayerHUDController::Shown(CurrencyType currency) const {
    const BigAmount held = m_inventoryDomainController->GetCurrencyQuantity(currency);
    // With 50 held and 30 unseen the strip shows 20. If 40 of them are spent, 10 - 30 would be
    // -20, and it shows 0.
    return BigAmount::Max(held - m_unseenRewards->Unseen(currency), 0);
}

void PlayerHUDController::UpdateStrips() {
    for (const CurrencyType currency : HudView::SupportedCurrencies()) {
        const BigAmount amount = Shown(currency);
        for (const Strip& strip : m_playerHUDs) strip.view->AnimateCurrency(currency, amount);
    }
}
