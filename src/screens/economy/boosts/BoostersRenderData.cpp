/*
 * Turns the state of the inventory, the boosts, the mines and the buildings into one snapshot for
 * the popup. CreateRow fills in what all four kinds of booster share, and Create then adds the
 * rules of each kind. Texts and flags are fixed when Create runs, but the timers are functions
 * that read the time left each time they are called.
 */
#include "screens/economy/boosts/BoostersRenderData.h"

#include "core/IdleNotation.h"
#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/trees/MapModifierController.h"

using Shop = ShopDomainController;

BoostersRenderData::Row BoostersRenderData::Factory::CreateRow(CurrencyType booster, int price,
                                                               int maxCount) const {
    const BigAmount held = m_inventoryDC->GetCurrencyQuantity(booster);
    // One held booster is enough for canPay, whatever the gems; with none held, the gems must
    // cover the price.
    Row row{.booster = booster,
            .count = held.ToIdleString(),
            .isHeld = held > 0,
            .price = price,
            .canPay = held > 0 || m_inventoryDC->Has(CurrencyType::Premium, price)};
    // A maxCount of 0 means no limit to show, so the plain count stays. With a limit of 3, holding
    // 2 gives a white "2" before "/3", and holding 3 turns it lime.
    if (maxCount > 0)
        row.count = std::string("<color=") + (held >= maxCount ? "lime" : "white") + ">" + row.count +
                    "</color>/" + std::to_string(maxCount);
    return row;
}

BoostersRenderData BoostersRenderData::Factory::Create() const {
    // The returned function refers to the boost itself, not to a copy, so it must not be called
    // after that boost is gone.
    const auto countdown = [format = m_numberFormatUtil.get()](const TimedEffect& boost) {
        return [format, &boost] { return format->Format(boost.TimeLeft()); };
    };
    BoostersRenderData data;
    const AdBoost& mineBoost = m_boostersDC->MineBoost();
    // A boost without an end is asked for first, so that it gets a fixed text and no countdown. If
    // it isn't running at all, the function stays empty, which the view reads as "show the
    // button".
    if (mineBoost.IsActiveForever())
        data.mineBoostTimeLeft = [] { return std::string("#BOOSTERS_FOREVER"); };
    else if (mineBoost.IsActive())
        data.mineBoostTimeLeft = countdown(mineBoost);

    data.orc = CreateRow(CurrencyType::OrcBooster, Shop::orcBoosterPrice,
                         m_boostersDC->MaxInventoryCount(BoosterKind::Orc));
    data.orcStrength =
        FloatExtensions::ToBoostMultiplierString(m_boostersDC->OrcsBoost().GetBooster(0).Strength());
    data.orc.canUse = m_mineDC->UnlockedMinesCount() > 0;

    const BoostConstructor& production = m_boostersDC->ConstructorBoost();
    data.time = CreateRow(CurrencyType::TimeBooster, Shop::timeBoosterPrice, 0);
    // A time booster can't be used while the production boost or any orc boost runs.
    data.time.canUse = !production.IsActive() && !m_boostersDC->OrcsBoost().AnyBoostActive();

    data.productionStrength = FloatExtensions::ToBoostMultiplierString(production.Strength());
    data.production = CreateRow(CurrencyType::ProductionBooster, Shop::productionBoosterPrice,
                                m_boostersDC->MaxInventoryCount(BoosterKind::Production));
    // One of the two buildings is enough.
    data.production.canUse = m_mapModController->IsBuildingConstructed(MapObjectType::Refinery) ||
                             m_mapModController->IsBuildingConstructed(MapObjectType::Constructor);
    if (production.IsActive()) data.production.timeLeft = countdown(production);

    data.coins = CreateRow(CurrencyType::CoinsBooster, Shop::coinsBoosterPrice, 0);
    data.coinsReward = m_boostersDC->CoinsBoost().GetReward().quantity.ToIdleString();
    return data;
}
