#pragma once

#include "core/Currency.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class BoostersDomainController;
class InventoryDomainController;
class MapModifierController;
class MineDomainController;
class NumberFormatUtil;

// Every kind of boost in one place.
struct BoostersRenderData {
    struct Row {
        CurrencyType booster = CurrencyType::Undefined;
        std::string count;    // held, perhaps with the most
        bool isHeld = false;
        int price = 0;          // of one, in gems
        bool canPay = false;    // with a booster or with gems
        bool canUse = true;
        std::function<std::string()> timeLeft{};    // while it runs
    };
    std::function<std::string()> mineBoostTimeLeft;    // while the one for ads runs
    Row orc, time, production, coins;
    std::string orcStrength, productionStrength;    // "x2.5"
    std::string coinsReward;                        // of one booster, now

    class Factory;
};

class BoostersRenderData::Factory {
public:
    BoostersRenderData Create() const;

private:
    Row CreateRow(CurrencyType booster, int price, int maxCount) const;

    Injected<BoostersDomainController> m_boostersDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MapModifierController> m_mapModController;
    Injected<MineDomainController> m_mineDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
};
