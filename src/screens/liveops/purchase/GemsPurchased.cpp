/*
 * Confirms a payment in a popup. GemsPurchasedNotices waits for onGemsPurchased and creates a
 * controller for it; the controller's Initialize checks the currency, keeps it with the amount and
 * opens the popup. ShowData later passes the kept pair to the view, which shows either the coin
 * widgets or the gem widgets.
 */
#include "screens/liveops/purchase/GemsPurchased.h"

#include "engine/base/Log.h"
#include "liveops/shop/PaymentNotices.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(GemsPurchasedView, PopupView, required(m_gemsImage), required(m_gemsLabel), required(m_coinsImage),
       required(m_coinsLabel), required(m_label), required(m_okButton))
FIELDS(GemsPurchasedController, EntityController)

void GemsPurchasedView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_okButton, Tell(okButtonClicked));
}

// Whatever isn't Coins is drawn as gems, so the view relies on the controller to keep other
// currencies out.
void GemsPurchasedView::SetData(CurrencyType type, const BigAmount& quantity) {
    const bool areCoins = type == CurrencyType::Coins;
    // Both amount labels get this same string, though one of them is hidden; coins are written in
    // the idle format, gems as plain ToText.
    const std::string amount = areCoins ? quantity.ToIdleString() : quantity.ToText();
    m_coinsImage->SetActive(areCoins);
    m_coinsLabel->GetObject().SetActive(areCoins);
    m_coinsLabel->SetText(amount);
    m_gemsImage->SetActive(!areCoins);
    m_gemsLabel->GetObject().SetActive(!areCoins);
    m_gemsLabel->SetText(amount);
    if (areCoins)
        m_label->SetKey("#COINS_RECEIVED", {amount});
    else
        m_label->SetText("#GEMS_PURCHASED_DESC1");    // a name, below the amount
}

void GemsPurchasedController::Initialize(CurrencyType type, const BigAmount& quantity) {
    if (type != CurrencyType::Coins && type != CurrencyType::Premium)
        return LogError(this, "Currency {} is not supported", EnumName(type));
    // This must come before Open, because ShowData reads the amount from here and gets no
    // arguments of its own.
    m_currency = {type, quantity};
    Open();
}

void GemsPurchasedController::ShowData(GemsPurchasedView& view) {
    m_subscriptions.Listen(view.okButtonClicked, [this] { Shutdown(); });
    view.SetData(m_currency.type, m_currency.quantity);
}

void GemsPurchasedNotices::Initialize() {
    m_subscriptions.Listen(m_paymentNotices->onGemsPurchased, [this](const Currency& gems) {
        // A new controller is made for each notice, so two payments are confirmed separately and
        // their amounts are not added up.
        m_entityControllerFactory->Create<GemsPurchasedController>()->Initialize(gems.type, gems.quantity);
    });
}

static const DeveloperCommand kOpenGemsPurchased(
    "open GemsPurchased", "so much of Coins or Premium has arrived",
    [](Services& game, CurrencyType type, BigAmount quantity) {
        game.Get<EntityControllerFactory>().Create<GemsPurchasedController>()->Initialize(type, quantity);
    });
