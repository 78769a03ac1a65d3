/*
 * Keeps the chiefs of the current campaign and mirrors them as registered stat modifiers. The
 * methods here that change who is owned, or a chief's level, end by rebuilding the whole
 * registered set. Initialize has to come first, since it makes the inventory that the others
 * dereference. The lookups go through all owned chiefs and ignore who is equipped.
 */
#include "progression/chiefs/Manager20DomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Contains.h"

#include <algorithm>

namespace {
// Both ends belong to the range: 3 to 5 takes in mines 3, 4 and 5. Text that can't be read as a
// range fits no mine.
bool IsAmong(int mineId, std::string_view objectIds) {
    const auto mines = StatModifierHelper::ParseMineRange(objectIds);
    return mines && mineId >= mines->first && mineId <= mines->second;
}
}    // namespace

void Manager20DomainController::Initialize() {
    ClearAll();
    // The registered modifiers hold multipliers worked out beforehand, so a new bonus on chiefs
    // reaches them only through a rebuild.
    m_subscriptions.Listen(m_statModDC->OnStatChanged, [this](ModifiableStat stat) {
        if (stat == ModifiableStat::ManagerStatModsMultiplier) ReassignStatMods();
    });
}

// The new inventory is made for the campaign type current at this moment, so a switch of campaign
// must be done before this or Reset is called.
void Manager20DomainController::ClearAll() {
    m_equippedIds.clear();
    SetInventory(m_services.Make<ManagerInventory>(m_campaignDC->CurrentCampaignType()));
}

void Manager20DomainController::Reset() {
    ClearAll();
    if (m_campaignDC->IsDefaultCampaign()) return;
    // Goes to the inventory directly, not through this class's AddManager, so that the modifiers
    // are rebuilt once after the loop and not for every chief. GetLockedIds returns a list of its
    // own, which hiring doesn't disturb.
    for (const int id : GetLockedIds()) m_managerInventory->AddManager(id, 1);
    ReassignStatMods();
}

void Manager20DomainController::SetInventory(std::unique_ptr<ManagerInventory> inventory) {
    // The previous inventory is destroyed here, and pointers got from GetManager with it.
    m_managerInventory = std::move(inventory);
    ReassignStatMods();
}

void Manager20DomainController::ReassignStatMods() {
    // The old modifiers must be unregistered while the list still holds them; cleared first, they
    // would stay in force beside the new ones and count twice.
    m_statModDC->Unregister(m_assignedStatMods);
    m_assignedStatMods.clear();
    for (const auto& manager : Managers()) {
        const ManagerDefinition& definition = manager->Definition();
        // A definition that yields no modifier is passed over; the chief stays owned but betters
        // nothing.
        if (auto bonus = StatModifierHelper::CreateStatMod(definition.stat, definition.objectIds,
                                                           GetMultiplier(*manager)))
            m_assignedStatMods.push_back(std::move(bonus));
    }
    m_statModDC->Register(m_assignedStatMods);
}

std::vector<int> Manager20DomainController::GetLockedIds() const {
    std::vector<int> ids = m_gameDataDC->GetManagerDefinitionIds(m_campaignDC->CurrentCampaignType());
    std::erase_if(ids, [this](int id) { return Has(id); });
    return ids;
}

int Manager20DomainController::GetTotalUpgrades() const {
    int sum = 0;
    for (const auto& manager : Managers()) sum += manager->Level();
    return sum;
}

bool Manager20DomainController::AddManager(int id, int count, int level) {
    const bool isAdded = m_managerInventory->AddManager(id, count, level);
    if (isAdded) ReassignStatMods();
    return isAdded;
}

ManagerDefinition::ManagerPromotePrice Manager20DomainController::GetUpgradePrice(
    const Manager20& manager) const {
    ManagerDefinition::ManagerPromotePrice price = manager.PromotePrice();
    const BigAmount valor =
        m_statModDC->GetPrice(manager, ModifiableStat::ManagerValorUpgradePrice, price.price);
    // Bonuses touch only the valor, not the cards. The floor of zero keeps a large discount from
    // turning the price into a gift.
    price.price = BigAmount::Max(valor.Round(), 0);
    return price;
}

bool Manager20DomainController::PromoteManager(int id) {
    Manager20* manager = GetManager(id);
    if (!manager || manager->IsMaxLevel()) return false;
    // The price depends on the level, so it is read once, before Upgrade. All checks come before
    // the first payment, which is why a refusal leaves valor, cards and level as they were.
    const auto [cards, valor] = GetUpgradePrice(*manager);
    if (!m_inventoryDC->Has(CurrencyType::ValorToken, valor) || GetDuplicateCount(id) < cards) return false;
    m_inventoryDC->RemoveCurrency(CurrencyType::ValorToken, valor, CurrencySpendReason::Undefined);
    m_managerInventory->RemoveDuplicates(id, cards);
    manager->Upgrade();
    ReassignStatMods();
    // Raised last, so listeners find the new level and its modifiers in place.
    onManagerPromoted.Raise();
    return true;
}

// Bonuses on chiefs scale only what he adds.
float Manager20DomainController::WithBonus(const Manager20& manager, float multiplier) const {
    // A multiplier of 3 with a bonus of 1.5 gives 1 + 2 * 1.5 = 4, not 4.5. A multiplier of 1
    // stays 1 whatever the bonus.
    return 1 + (multiplier - 1) *
                   m_statModDC->GetModifiedValue(manager, ModifiableStat::ManagerStatModsMultiplier, 1);
}

// What objectIds means depends on the stat, an item tier or a range of mines, so each caller
// brings its own test. If several chiefs fit, the first in the inventory's order is returned.
template <class Matches>
const Manager20* Manager20DomainController::FindManager(ManagerStat stat, Matches matches) const {
    for (const auto& manager : Managers())
        if (manager->Definition().stat == stat && matches(manager->Definition().objectIds))
            return manager.get();
    return nullptr;
}

const Manager20* Manager20DomainController::GetActiveManagerForStat(ManagerStat stat,
                                                                    const ItemDefinition& item) const {
    if (stat != ManagerStat::OreSellPrice && stat != ManagerStat::BarSellPrice &&
        stat != ManagerStat::ItemSellPrice)
        return nullptr;
    return FindManager(
        stat, [&](std::string_view tier) { return EnumFromNameIgnoringCase<ItemTier>(tier) == item.tier; });
}

const Manager20* Manager20DomainController::GetActiveManagerForStat(ManagerStat stat,
                                                                    const ItemRecipe& recipe) const {
    // A recipe has just one stat that can fit: smelting for a refinery, crafting for every other
    // producer. Asking for another one gives none.
    const ManagerStat fitting =
        recipe.producerType == ItemProducerType::Refinery ? ManagerStat::SmeltSpeed : ManagerStat::CraftSpeed;
    if (stat != fitting) return nullptr;
    return FindManager(stat, [&](std::string_view tier) {
        return EnumFromNameIgnoringCase<ItemTier>(tier) == recipe.itemTier;
    });
}

const Manager20* Manager20DomainController::GetActiveManagerForStat(ManagerStat stat, int mineId) const {
    if (stat != ManagerStat::MineSpeed && stat != ManagerStat::MineCargo) return nullptr;
    return FindManager(stat, [&](std::string_view ids) { return IsAmong(mineId, ids); });
}

const ManagerDefinition* Manager20DomainController::GetManagerToCome(ManagerStat stat, int mineId) const {
    const std::vector<ManagerDefinition>& all =
        m_gameDataDC->GetManagerDefinitions(m_campaignDC->CurrentCampaignType());
    // Owned chiefs are skipped, so if one of two chiefs for the same mine is hired already, the
    // other is reported.
    const auto found = std::ranges::find_if(all, [&](const ManagerDefinition& each) {
        return each.stat == stat && !Has(each.id) && IsAmong(mineId, each.objectIds);
    });
    return found == all.end() ? nullptr : &*found;
}

bool Manager20DomainController::Equip(int id) {
    const Manager20* manager = GetManager(id);
    const bool isListed = Contains(m_equippedIds, id);
    // The test for null has to stand before the look at the definition. A full list, a chief
    // listed already, one not owned and one who is no master are all refused.
    if (m_equippedIds.size() >= activeSlotsCount || isListed || !manager ||
        manager->Definition().managerType != ManagerType::Master)
        return false;
    m_equippedIds.push_back(id);
    return true;
}

void Manager20DomainController::UnEquip(int id) { std::erase(m_equippedIds, id); }
