#pragma once

#include "core/Currency.h"
#include "economy/boosts/BoostersDomainController.h"

#include <string>

class ABTestDomainController;
class ShopDomainController;

// The ways to more boosters of one kind.
struct BoosterPurchaseRenderData {
    CurrencyType type = CurrencyType::Undefined;
    std::string nameKey, descriptionKey;
    float boostStrength = 1;      // factor
    int freeBoostersCount = 0;    // made by the tribe and not yet claimed
    bool adBoostersAvailable = false;
    bool adAvailable = false;     // one is loaded now
    bool adBringsPair = false;    // one for the smelter and one for the workshop
    BigAmount boosterPackSize{};
    int boosterPackPrice = 0;    // gems
    bool canBuyPack = false;

    class Factory;
};

class BoosterPurchaseRenderData::Factory {
public:
    BoosterPurchaseRenderData Create(CurrencyType type) const;
    static BoosterKind KindOf(CurrencyType type);

private:
    Injected<ABTestDomainController> m_abTestDC;
    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ShopDomainController> m_shopDC;
};
