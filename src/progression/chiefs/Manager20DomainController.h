#pragma once

#include "core/StatModifier.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "progression/chiefs/ManagerInventory.h"

#include <memory>
#include <optional>
#include <vector>

class CampaignDomainController;
class GameDataDomainController;
class InventoryDomainController;
struct ItemDefinition;
class StatModifierDomainController;
struct ItemRecipe;

// The chiefs of the current campaign: hires, promotes, and lets each of them better his part of the camp,
// whether equipped or not. They outlive camps; each campaign has its own.
class Manager20DomainController {
public:
    static constexpr size_t activeSlotsCount = 4;

    void Initialize();
    void Reset();       // for a campaign that has just begun. Event campaigns start with all of their chiefs.
    void ClearAll();    // nobody is left

    const ManagerInventory& GetInventory() const { return *m_managerInventory; }
    void SetInventory(std::unique_ptr<ManagerInventory> inventory);
    const std::vector<std::unique_ptr<Manager20>>& Managers() const { return m_managerInventory->Managers(); }
    Manager20* GetManager(int id) const { return m_managerInventory->GetManager(id); }
    bool Has(int id) const { return m_managerInventory->Has(id); }
    int GetDuplicateCount(int id) const { return m_managerInventory->GetDuplicateCount(id); }
    int GetAllDuplicatesCount() const { return m_managerInventory->GetAllDuplicatesCount(); }
    std::vector<int> GetLockedIds() const;    // chiefs of the campaign that aren't owned yet
    int GetTotalUpgrades() const;             // promotions of all of them

    bool AddManager(int id, int count, int level = 0);    // cards from a chest

    // Of the next promotion, with bonuses; nothing at the top level.
    ManagerDefinition::ManagerPromotePrice GetUpgradePrice(const Manager20& manager) const;
    // False, and nothing changes, without enough ValorToken or cards, at the top level and for a stranger.
    bool PromoteManager(int id);

    // What he multiplies his stat by, with bonuses on chiefs.
    float GetMultiplier(const Manager20& manager) const { return WithBonus(manager, manager.Multiplier()); }
    float GetNextLevelMultiplier(const Manager20& manager) const {
        return WithBonus(manager, manager.NextLevelMultiplier());
    }

    // Who betters this thing; none if nobody does.
    const Manager20* GetActiveManagerForStat(ManagerStat stat, const ItemDefinition& item) const;
    const Manager20* GetActiveManagerForStat(ManagerStat stat, const ItemRecipe& recipe) const;
    const Manager20* GetActiveManagerForStat(ManagerStat stat, int mineId) const;
    // Who would do so once the tribe has met him.
    const ManagerDefinition* GetManagerToCome(ManagerStat stat, int mineId) const;

    // Only masters, four at most. It has no effect on what they do.
    bool Equip(int id);
    void UnEquip(int id);
    bool IsEquipped(int) const { return true; }
    const std::vector<int>& EquippedIds() const { return m_equippedIds; }

    Event<> onManagerPromoted;

private:
    float WithBonus(const Manager20& manager, float multiplier) const;
    void ReassignStatMods();
    template <class Matches>
    const Manager20* FindManager(ManagerStat stat, Matches matches) const;

    Services& m_services = Services::Current();
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<CampaignDomainController> m_campaignDC;

    std::unique_ptr<ManagerInventory> m_managerInventory;    // from Initialize on
    std::vector<int> m_equippedIds;
    StatModifiers m_assignedStatMods;    // registered now
    Subscriptions m_subscriptions;
};
