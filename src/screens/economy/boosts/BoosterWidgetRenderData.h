#pragma once

#include "core/BigAmount.h"
#include "core/ItemType.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class BoostersDomainController;
class InventoryDomainController;
class NumberFormatUtil;

// The boost of a mine, the smelter or the crafter, as their panels show it.
struct BoosterWidgetRenderData {
    bool boostActive = false;
    bool canActivateBooster = false;               // another boost may start; only of mines
    BigAmount boostersCount, maxBoostersCount;     // held; packs and ads may go beyond the most
    std::function<std::string()> boostTimeLeft;    // of mines only while it runs
    float boostStrength = 1;                       // factor

    class Factory;
};

class BoosterWidgetRenderData::Factory {
public:
    BoosterWidgetRenderData CreateMineBoosterRenderData(int mineId) const;
    BoosterWidgetRenderData CreateFactoryBoosterRenderData(ItemProducerType producer) const;

private:
    Injected<BoostersDomainController> m_boostersDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
};
