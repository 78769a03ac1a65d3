#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/purchase/GemsPurchasedView.h"

class PaymentNotices;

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
