#pragma once

#include "core/BigAmount.h"
#include "core/StatTarget.h"
#include "engine/base/Services.h"

#include <cstdint>

class CampaignDomainController;
class GameConstants;
class InventoryDomainController;
class OrderDomainController;
class StatModifierDomainController;
class TelemetryDispatch;

// What a camp brings when it is sold: Prestige for each power of ten that it is worth, and for a finished
// chapter.
class PrestigeRewardCalculator : public StatTargetOf<PrestigeRewardCalculator> {
public:
    int64_t GetPrestigePoints() const;
    int64_t GetPremiumPrestigePoints() const;    // for gems
    int64_t GalaxyValueToPrestigePoints(const BigAmount& galaxyValue) const;
    // From which value on a camp brings so many points.
    BigAmount PrestigePointsToGalaxyValue(int64_t points) const;

    // Pays. A premium reward costs gems; without enough of them it is the ordinary one.
    void ClaimReward(bool premiumReward);

private:
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<OrderDomainController> m_orderDC;
    Injected<TelemetryDispatch> m_telemetry;
};
