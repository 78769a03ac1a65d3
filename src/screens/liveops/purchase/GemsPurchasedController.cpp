/*
 * Decides when a payment is confirmed and with what data: a notice or the developer command
 * creates a controller, Initialize keeps the currency, and ShowData hands it to the view.
 */
#include "screens/liveops/purchase/GemsPurchasedController.h"

#include "engine/base/Log.h"
#include "liveops/shop/PaymentNotices.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(GemsPurchasedController, EntityController)

void GemsPurchasedController::Initialize(CurrencyType type, const BigAmount& quantity) {
    // Other currencies are turned away before anything is stored or opened, since the view can
    // draw just these two.
    if (type != CurrencyType::Coins && type != CurrencyType::Premium)
        return LogError(this, "Currency {} is not supported", EnumName(type));
    m_currency = {type, quantity};
    Open();
}

void GemsPurchasedController::ShowData(GemsPurchasedView& view) {
    // The OK button ends the controller; the amount itself is not changed here.
    m_subscriptions.Listen(view.okButtonClicked, [this] { Shutdown(); });
    view.SetData(m_currency.type, m_currency.quantity);
}

void GemsPurchasedNotices::Initialize() {
    m_subscriptions.Listen(m_paymentNotices->onGemsPurchased, [this](const Currency& gems) {
        m_entityControllerFactory->Create<GemsPurchasedController>()->Initialize(gems.type, gems.quantity);
    });
}

static const DeveloperCommand kOpenGemsPurchased(
    "open GemsPurchased", "so much of Coins or Premium has arrived",
    [](Services& game, CurrencyType type, BigAmount quantity) {
        game.Get<EntityControllerFactory>().Create<GemsPurchasedController>()->Initialize(type, quantity);
    });
