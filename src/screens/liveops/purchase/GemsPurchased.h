#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class PaymentNotices;

// So many gems or coins have arrived.
class GemsPurchasedView : public PopupView {
public:
    void SetData(CurrencyType type, const BigAmount& quantity);

    Event<> okButtonClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_gemsImage = nullptr;
    UILocalizedText* m_gemsLabel = nullptr;
    Object* m_coinsImage = nullptr;
    UILocalizedText* m_coinsLabel = nullptr;
    UILocalizedText* m_label = nullptr;
    BaseButton* m_okButton = nullptr;

    HAS_FIELDS(GemsPurchasedView);
};

// Confirms gems or coins that were just paid into the wallet.
class GemsPurchasedController : public ViewOwner<GemsPurchasedView> {
public:
    void Initialize(CurrencyType type, const BigAmount& quantity);    // other currencies: a line in the log

private:
    void ShowData(GemsPurchasedView& view) override;

    Currency m_currency;

    HAS_FIELDS(GemsPurchasedController);
};

// Does so for every purchase, on whatever screen it is made.
class GemsPurchasedNotices {
public:
    void Initialize();

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<PaymentNotices> m_paymentNotices;
    Subscriptions m_subscriptions;
};
