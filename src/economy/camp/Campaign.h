#pragma once

#include "core/DateTime.h"
#include "data/definitions/CampaignDefinition.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <memory>

class CustomCampaignController;
class GameConstants;
class InventoryDomainController;
class ManagerDomainController;
class OrderDomainController;
class PrestigeRewardCalculator;
class StatModifierDomainController;
class StateSerializer;
class TelemetryDispatch;
class TimeProvider;

// The campaign that is being played: its chapter, the tier of its orders, and the sale of the camp.
class Campaign {
public:
    explicit Campaign(const CampaignDefinition& definition);    // of the game's tables
    ~Campaign();
    void Initialize();
    void Shutdown();    // takes back the chapter's bonuses

    const CampaignDefinition& Definition() const { return m_campaignDefinition; }
    CampaignType GetCampaignType() const { return m_campaignDefinition.campaignType; }
    bool WorldMapAvailable() const { return !m_campaignDefinition.worldMapResourceName.empty(); }
    bool IsShopSectionActive(ShopSection section) const {
        return m_campaignDefinition.HasShopSection(section);
    }

    CustomCampaignController* CustomCampaign() const { return m_customCampaign.get(); }    // events only
    bool IsEventOver() const;    // who stays on can win nothing more

    const AreaDefinition& CurrentArea() const { return m_campaignDefinition.areas[m_currentAreaIndex]; }
    int CurrentAreaIndex() const { return m_currentAreaIndex; }
    bool IsLastAreaReached() const { return m_currentAreaIndex + 1 >= m_campaignDefinition.AreasCount(); }
    int CurrentTierIndex() const { return m_currentTier; }
    DateTime ActiveAreaLastResetDateTime() const { return m_activeAreaLastResetDateTime; }    // UTC

    void TryActivateNextTier();    // once all orders of the current one are delivered
    // On to the next chapter with the whole camp. At the last one nothing happens.
    void GoToNextAreaWithoutReset();

    // Sells the camp: pays Prestige for what it is worth, and a new one begins with what the campaign gives
    // for a start. Currencies that outlive a camp stay. moveToNextArea also opens the next chapter, if all
    // orders of this one are delivered; premiumReward pays gems for twice the Prestige, if there are enough.
    void ResetArea(bool moveToNextArea, bool premiumReward);
    void AddStartingResources();              // of a campaign that begins
    void AddResetResources(bool nextArea);    // of every new camp

    // For loading.
    void SetArea(int index);    // the nearest there is
    void SetTierIndex(int index);
    void SetLastResetDateTime(DateTime time) { m_activeAreaLastResetDateTime = time; }

    Event<int> onNextAreaActivate;    // chapter index
    Event<> onAreaReset;              // the camp was sold, the chapter stays

private:
    void RegisterMods();
    void UnregisterMods();
    void ActivateNextArea();
    void ResetDateTime();

    Services& m_services = Services::Current();
    Injected<GameConstants> m_gameConstants;
    Injected<PrestigeRewardCalculator> m_prestigeRewardCalculator;
    Injected<ManagerDomainController> m_managerDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OrderDomainController> m_orderDC;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimeProvider> m_timeProvider;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<StateSerializer> m_stateSerializer;

    const CampaignDefinition& m_campaignDefinition;
    std::unique_ptr<CustomCampaignController> m_customCampaign;
    int m_currentAreaIndex = 0;
    int m_currentTier = 0;
    DateTime m_activeAreaLastResetDateTime;
};
