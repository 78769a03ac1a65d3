#pragma once

#include "core/Currency.h"
#include "engine/base/Event.h"

#include <vector>

// What a purchase has paid into the wallet, for the screens to show. The rules only tell; who listens is up
// to the presentation.
class PaymentNotices {
public:
    Event<const std::vector<Currency>&> onCurrencyPaid;    // flies to the counters
    Event<Currency> onGemsPurchased;                       // is worth a popup
};
