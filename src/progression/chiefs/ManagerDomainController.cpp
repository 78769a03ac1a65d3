/*
 * Owns the managers of the old kind in two lists, hired and unemployed, and keeps a third list of
 * assignments, each with its manager, mine and registered stat modifiers. Moving between the lists
 * passes on the pointer and not the object, so a reference to a manager holds until Remove or
 * DeepReset destroys him. Assignments only point at managers, so they have to be dissolved before
 * that happens. Changes of level or mine go through Assign and Unassign, which keep the registered
 * modifiers in step.
 */
#include "progression/chiefs/ManagerDomainController.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/base/FindBy.h"

#include <algorithm>

namespace {
using Managers = ManagerDomainController::Managers;

// Compares addresses, not contents: two managers may have the same seed and level and still be
// two.
Managers::const_iterator Find(const Managers& managers, const Manager& wanted) {
    return std::find_if(managers.begin(), managers.end(),
                        [&](const auto& each) { return each.get() == &wanted; });
}

// The manager must be in the first list, as a miss isn't checked. The detour over the offset turns
// the const iterator into one that can be moved from.
void Move(const Manager& manager, Managers& from, Managers& to) {
    const auto place = from.begin() + (Find(from, manager) - from.cbegin());
    to.push_back(std::move(*place));
    from.erase(place);
}

// The two last stats are of the whole camp alone.
ModifiableStat StatOf(ManagerStatType type) {
    switch (type) {
        case ManagerStatType::MineRate:
            return ModifiableStat::MineMiningRate;
        case ManagerStatType::ShippingSpeed:
            return ModifiableStat::MineShippingSpeed;
        case ManagerStatType::LoadCapacity:
            return ModifiableStat::MineLoadCapacity;
        default:
            return ModifiableStat::ProductionSpeed;
    }
}
}    // namespace

// Goes through Unassign instead of clearing the list, so that the modifiers of each pair are
// unregistered as well.
void ManagerDomainController::Reset() {
    while (!m_assignments.empty()) Unassign(m_assignments.back().mineId);
}

void ManagerDomainController::DeepReset() {
    // Has to come first: the assignments point at managers that the next two lines destroy.
    Reset();
    m_hiredManagers.clear();
    m_unemployedManagers.clear();
    m_slots = 2;
}

Manager& ManagerDomainController::CreateManager(int level) {
    return *m_unemployedManagers.emplace_back(
        Manager::Factory::Create(m_gameDataDC->GetManagerDefinition(), *m_random, level));
}

Currency ManagerDomainController::SlotPrice() const {
    // The price grows with the slots already there: with a delta of 50, the third slot costs 100
    // and the fourth 150.
    return {CurrencyType::Premium, m_slots * m_gameConstants->ManagerSlotPriceDelta};
}

bool ManagerDomainController::AddSlot() {
    // Held in a variable because SlotPrice changes as soon as m_slots does; check, payment and
    // telemetry use the same amount.
    const Currency price = SlotPrice();
    if (!m_inventoryDC->Has(price)) return false;
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Undefined);
    m_telemetry->SendObject(HardCurrencySpendEvent{HardCurrencySpendEvent::Items::HeroSlot, price.quantity});
    ++m_slots;
    return true;
}

bool ManagerDomainController::IsHired(const Manager& manager) const {
    return Find(m_hiredManagers, manager) != m_hiredManagers.end();
}

bool ManagerDomainController::Hire(Manager& manager) {
    // Move expects him among the unemployed, so a manager who is hired already must be turned away
    // here.
    if (!SlotAvailable() || IsHired(manager)) return false;
    Move(manager, m_unemployedManagers, m_hiredManagers);
    return true;
}

void ManagerDomainController::Dismiss(Manager& manager) {
    if (!IsHired(manager)) return;
    Unassign(manager);
    Move(manager, m_hiredManagers, m_unemployedManagers);
}

void ManagerDomainController::Assign(Manager& manager, int mineId) {
    // Both calls are needed to keep one manager to a mine and one mine to a manager: the first
    // frees his old mine, the second sends away whoever works in the new one. Assigning him to the
    // mine he already has is allowed and renews his modifiers.
    Unassign(manager);
    Unassign(mineId);
    m_assignments.push_back({&manager, mineId, CreateStatMods(manager, mineId)});
    m_statModDC->Register(m_assignments.back().statMods);
}

void ManagerDomainController::Unassign(const Manager& manager) {
    if (const std::optional<int> mineId = GetAssignedMine(manager)) Unassign(*mineId);
}

void ManagerDomainController::Unassign(int mineId) {
    const auto found = std::find_if(m_assignments.begin(), m_assignments.end(),
                                    [mineId](const Assignment& each) { return each.mineId == mineId; });
    if (found == m_assignments.end()) return;
    // Moved out because erasing the entry would destroy them. When they are unregistered, the mine
    // already counts as free.
    const StatModifiers statMods = std::move(found->statMods);
    m_assignments.erase(found);
    m_statModDC->Unregister(statMods);
}

std::optional<int> ManagerDomainController::GetAssignedMine(const Manager& manager) const {
    for (const Assignment& each : m_assignments)
        if (each.manager == &manager) return each.mineId;
    return std::nullopt;
}

Manager* ManagerDomainController::GetAssignedManager(int mineId) const {
    const Assignment* assignment = FindBy(m_assignments, mineId, &Assignment::mineId);
    return assignment ? assignment->manager : nullptr;
}

Manager::ManagerStatModsMultipliers ManagerDomainController::GetMultipliers(const Manager& manager) const {
    // The bonus works on the whole multiplier here, whereas Manager20DomainController scales only
    // the part above 1.
    const auto withBonus = [&](float multiplier) {
        return m_statModDC->GetModifiedValue(manager, ModifiableStat::ManagerStatModsMultiplier, multiplier);
    };
    return {withBonus(manager.Multipliers().primaryMultiplier),
            withBonus(manager.Multipliers().secondaryMultiplier)};
}

StatModifiers ManagerDomainController::CreateStatMods(const Manager& manager, int mineId) const {
    const auto [primary, secondary] = GetMultipliers(manager);
    StatModifiers statMods = {
        StatModifierHelper::ConcreteMineConcreteStat(primary, mineId, StatOf(manager.primaryStat.statType))};
    // Asks for the multiplier without bonuses. The one from GetMultipliers may differ from 1
    // through a bonus alone, although his level gives him no second stat yet.
    if (!manager.HasSecondary()) return statMods;
    const ManagerStatType type = manager.secondaryStat.statType;
    const ModifiableStat stat = StatOf(type);
    // Refinery and constructor speed share ProductionSpeed, so the original type has to tell them
    // apart. The remaining stats go to all mines, unlike the primary one, which is tied to mineId.
    statMods.push_back(
        stat == ModifiableStat::ProductionSpeed
            ? StatModifierHelper::ProducerSpeed(secondary, type == ManagerStatType::RefinerySpeed
                                                               ? ItemProducerType::Refinery
                                                               : ItemProducerType::Constructor)
            : StatModifierHelper::AllMinesConcreteStats(secondary, stat));
    return statMods;
}

bool ManagerDomainController::Upgrade(Manager& manager, std::span<Manager* const> others) {
    if (manager.IsMaxLevel() || static_cast<int>(others.size()) != manager.UpgradePrice()) return false;
    // The managers to be merged must exist, differ from the one who gains, and have his level. The
    // search covers only the entries before i, so in A, B, A the second A is caught at i = 2.
    // Nobody is removed until the whole list has passed.
    for (size_t i = 0; i < others.size(); ++i)
        if (!others[i] || others[i] == &manager || others[i]->Level() != manager.Level() ||
            std::find(others.begin(), others.begin() + i, others[i]) != others.begin() + i)
            return false;
    for (const Manager* other : others) Remove(*other);
    manager.Upgrade();
    // His registered modifiers were made for the old level; assigning him again to the same mine
    // replaces them.
    if (const std::optional<int> mineId = GetAssignedMine(manager)) Assign(manager, *mineId);
    return true;
}

void ManagerDomainController::Remove(const Manager& manager) {
    // Unassigning needs him alive and must leave no assignment pointing at him. The first erase
    // may already destroy him, so the lambda compares addresses only and doesn't read him.
    Unassign(manager);
    const auto isHim = [&](const auto& each) { return each.get() == &manager; };
    std::erase_if(m_hiredManagers, isHim);
    std::erase_if(m_unemployedManagers, isHim);
}

Json ManagerDomainController::Save(const Managers& managers) const {
    Json list = Json::Array();
    for (const auto& manager : managers) {
        // Name, portrait and stats aren't written, as gender and seed bring them back. Reordering
        // the definition lists would therefore change managers in existing saves.
        Json saved =
            Json::Object({{"male", manager->male}, {"seed", manager->seed}, {"level", manager->Level()}});
        if (const std::optional<int> mineId = GetAssignedMine(*manager)) saved["mineId"] = *mineId;
        list.Add(std::move(saved));
    }
    return list;
}

Json ManagerDomainController::GetJSON() const {
    return Json::Object({{"slots", m_slots},
                         {"hiredManagers", Save(m_hiredManagers)},
                         {"unemployedManagers", Save(m_unemployedManagers)}});
}

void ManagerDomainController::Load(const Json& saved, Managers& managers) const {
    // An entry whose seed no longer fits the lists makes no manager and is dropped, while the rest
    // are still loaded.
    for (const Json& each : saved.GetItems())
        if (auto manager =
                Manager::Factory::Create(m_gameDataDC->GetManagerDefinition(), *m_random,
                                         each["male"].ToBool(), each["seed"].ToUint(), each["level"].ToInt()))
            managers.push_back(std::move(manager));
}

// Load adds to the lists without emptying them, so this belongs after DeepReset; otherwise the
// saved managers would join those already there.
void ManagerDomainController::PopulateJSON(const Json& saved) {
    m_slots = saved["slots"].ToInt();
    Load(saved["hiredManagers"], m_hiredManagers);
    Load(saved["unemployedManagers"], m_unemployedManagers);
}
