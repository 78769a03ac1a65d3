/*
 * Turns the worth of a camp into Prestige and pays it out. The value runs through a curve over its
 * powers of ten, then through the stat modifiers, and is rounded down; a finished area adds its
 * bonus on top. PrestigePointsToGalaxyValue solves the same curve backwards, so a change to
 * BasePoints has to be made there too.
 */
#include "economy/camp/PrestigeRewardCalculator.h"

#include "core/GameConstants.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"

#include <cmath>

namespace {
// 10 points at ten million, 30 at a hundred, 60 at a thousand; straight lines between.
float BasePoints(const BigAmount& galaxyValue) {
    if (galaxyValue.Exponent() < 7) return 0;
    // x is 2 at ten million and grows by 1 with each power of ten, the mantissa filling the steps
    // between. 55 million gives 2.5, and so 18.75 points.
    const float x =
        static_cast<float>(galaxyValue.Exponent() - 5) + static_cast<float>((galaxyValue.Mantissa() - 1) / 9);
    return x * (x - 1) * 0.5f * 10;
}
}    // namespace

int64_t PrestigeRewardCalculator::GetPrestigePoints() const {
    const int64_t bonus = m_orderDC->AllOrdersCompleted(OrderType::Area)
                              ? m_campaignDC->CurrentCampaign().CurrentArea().bonusPrestigePoints
                              : 0;
    // The area's bonus is added after the modifiers, so they don't raise it. The premium
    // multiplier does, as it takes the whole sum.
    return bonus + GalaxyValueToPrestigePoints(m_inventoryDC->GetGalaxyValue());
}

int64_t PrestigeRewardCalculator::GetPremiumPrestigePoints() const {
    return GetPrestigePoints() * m_gameConstants->premiumResetMultiplier;
}

int64_t PrestigeRewardCalculator::GalaxyValueToPrestigePoints(const BigAmount& galaxyValue) const {
    return static_cast<int64_t>(std::floor(m_statModifierDC->GetModifiedValue(
        *this, ModifiableStat::GalaxyPrestigePointsValue, BasePoints(galaxyValue))));
}

BigAmount PrestigeRewardCalculator::PrestigePointsToGalaxyValue(int64_t points) const {
    // Modifying 1 gives the bonus as a factor, which is divided out before the curve is reversed.
    const float scale =
        m_statModifierDC->GetModifiedValue(*this, ModifiableStat::GalaxyPrestigePointsValue, 1);
    const float a = static_cast<float>(points) / scale * 20 + 25;
    if (a < 0) return 0;
    // The positive root of 5x(x - 1) = points. For 30 points without a bonus, a is 625 and x is 3,
    // which gives mantissa 1 and exponent 8: a hundred million.
    const float x = (std::sqrt(a) + 5) / 10;
    const float whole = std::trunc(x);
    return BigAmount::FromParts((x - whole) * 9 + 1, static_cast<int64_t>(whole) + 5).Truncate();
}

void PrestigeRewardCalculator::ClaimReward(bool premiumReward) {
    const Currency price = {CurrencyType::Premium, m_gameConstants->premiumResetCost};
    // The ordinary reward stands unless the gems are there. Nothing here marks the camp as sold,
    // so this must be called once for each sale.
    int64_t reward = GetPrestigePoints();
    if (premiumReward && m_inventoryDC->Has(price)) {
        reward = GetPremiumPrestigePoints();
        m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Undefined);
        m_telemetry->SendObject(
            HardCurrencySpendEvent{HardCurrencySpendEvent::Items::CampX2, price.quantity});
    }
    m_inventoryDC->AddCurrency(CurrencyType::Prestige, reward);
    m_telemetry->SendObject(CampSellEvent{reward, m_orderDC->AllOrdersCompleted(OrderType::Area),
                                          m_inventoryDC->GetGalaxyValue()});
}
