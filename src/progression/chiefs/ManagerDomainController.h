#pragma once

#include "core/Currency.h"
#include "core/StatModifier.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "progression/chiefs/Manager.h"

#include <memory>
#include <optional>
#include <span>
#include <vector>

class GameConstants;
class GameDataDomainController;
class InventoryDomainController;
class Random;
class StatModifierDomainController;
class TelemetryDispatch;

// Managers of the old kind. No player meets them any more; those of old saves are kept as they are.
class ManagerDomainController {
public:
    using Managers = std::vector<std::unique_ptr<Manager>>;

    void Reset();        // a sold camp: nobody is assigned any more
    void DeepReset();    // another campaign: nobody is left

    const Managers& HiredManagers() const { return m_hiredManagers; }
    const Managers& UnemployedManagers() const { return m_unemployedManagers; }
    Manager& CreateManager(int level);    // a random one, unemployed

    int Slots() const { return m_slots; }
    void SetSlotQuantity(int slots) { m_slots = slots; }
    Currency SlotPrice() const;
    bool SlotAvailable() const { return static_cast<int>(m_hiredManagers.size()) < m_slots; }
    bool AddSlot();    // false without enough gems

    bool Hire(Manager& manager);    // false without a free slot
    void Dismiss(Manager& manager);
    bool IsHired(const Manager& manager) const;

    // One mine a manager, one manager a mine.
    void Assign(Manager& manager, int mineId);
    void Unassign(const Manager& manager);
    void Unassign(int mineId);
    bool IsAssigned(const Manager& manager) const { return GetAssignedMine(manager).has_value(); }
    std::optional<int> GetAssignedMine(const Manager& manager) const;
    Manager* GetAssignedManager(int mineId) const;

    // What he multiplies his two stats by, with bonuses on chiefs.
    Manager::ManagerStatModsMultipliers GetMultipliers(const Manager& manager) const;

    // Merges: the others are gone, and he rises a level. False, and nothing changes, unless they are as many
    // as it takes, all of his level.
    bool Upgrade(Manager& manager, std::span<Manager* const> others);

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);    // whom the lists don't know is left out

private:
    struct Assignment {
        Manager* manager;
        int mineId;
        StatModifiers statMods;    // registered now
    };

    StatModifiers CreateStatMods(const Manager& manager, int mineId) const;
    void Remove(const Manager& manager);
    void Load(const Json& saved, Managers& managers) const;
    Json Save(const Managers& managers) const;

    Injected<GameConstants> m_gameConstants;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<Random> m_random;

    int m_slots = 2;
    Managers m_hiredManagers, m_unemployedManagers;
    std::vector<Assignment> m_assignments;
};
