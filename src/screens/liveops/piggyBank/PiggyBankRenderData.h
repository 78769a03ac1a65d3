#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

#include <string>

class PiggyBankController;
class ShopDomainController;

// How full the boar bank is, and what it costs to open it. Nothing while no event runs.
struct PiggyBankRenderData {
    BigAmount collectedAmount, maxAmount;    // spin tokens
    float completionRate = 0;                // 0 to 1
    bool purchasable = false;                // full, and the event goes on
    bool isEventOver = false;
    std::string price;

    class Factory;
};

class PiggyBankRenderData::Factory {
public:
    PiggyBankRenderData Create() const;

private:
    Injected<PiggyBankController> m_piggyBankController;
    Injected<ShopDomainController> m_shopDomainController;
};
