/*
 * Sells rooms for Prestige and turns the unlocked ones into stat modifiers. A purchase checks
 * offer or level and price first, then takes the payment, changes the room, replaces the
 * registered modifiers and only then raises its event, so listeners find the new state. Loading
 * enters through AddRoom and skips the payment and the event. The modifiers hold values worked out
 * when they were built, so a change to a room or to the bonus on rooms has to end in
 * ReassignStatMods.
 */
#include "progression/runes/RoomDomainController.h"

#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/base/FindBy.h"

#include <algorithm>

namespace {
using H = StatModifierHelper;
using Stat = ModifiableStat;
constexpr ItemProducerType kSmelter = ItemProducerType::Refinery, kCrafter = ItemProducerType::Constructor;
// Both the length of an offer and the point at which the price rule for the last rooms takes over.
constexpr size_t kRoomsOnOffer = 2;

// In the order of RoomType.
constexpr StatModifierPtr (*kBonuses[])(float value) = {
    [](float v) { return H::AllMinesConcreteStats(v, Stat::MineMiningRate); },
    [](float v) { return H::ProducerSpeed(v, kSmelter); },
    H::ValorRate,
    H::AllMinesUpgradePrice,
    [](float v) { return H::AllMinesConcreteStats(v, Stat::MineLoadCapacity); },
    [](float v) { return H::ProducerSpeed(v, kCrafter); },
    H::SkillMaterialPriceDecrese,
    H::ValorCap,
    H::PrestigePointsBonus,
    H::MaxIdleTime,
    H::ValorCap,
    [](float v) { return H::ProducerMaterialDiscount(v, kSmelter); },
    [](float v) { return H::ProducerMaterialDiscount(v, kCrafter); },
    [](float v) { return H::ItemValue(v, kSmelter, kCrafter); },
    H::ManagerAllStatBonus,
    H::MarketBonus,
    H::ColonizationBonus,
};
// Checks the count alone. The type's number is the index into the table, so two swapped entries
// would still compile and give each room the other's bonus.
static_assert(std::size(kBonuses) == EnumCount<RoomType>());
}    // namespace

void RoomDomainController::Initialize() {
    // The bonus on rooms is already multiplied into the registered values, so they go stale when
    // it changes. Changes of other stats need no rebuilding.
    m_subscriptions.Listen(m_statModDC->OnStatChanged, [this](Stat stat) {
        if (stat == Stat::RoomBonus) ReassignStatMods();
    });
}

// With no rooms left, reassigning merely takes the old modifiers out.
void RoomDomainController::Reset() {
    m_rooms.clear();
    ReassignStatMods();
}

const Room* RoomDomainController::GetRoom(RoomType type) const { return FindBy(m_rooms, type, &Room::Type); }

int RoomDomainController::LockedRoomsCount() const {
    return static_cast<int>(m_gameDataDC->GetRoomDefinitions().size() - m_rooms.size());
}

int RoomDomainController::GetTotalUpgrades() const {
    int sum = 0;
    for (const auto& room : m_rooms) sum += room->Level();
    return sum;
}

// Any amount of Prestige counts here; the cost of the offer isn't compared.
bool RoomDomainController::FirstRoomAvailable() const {
    return m_rooms.empty() && m_inventoryDC->GetCurrencyQuantity(CurrencyType::Prestige) > 0;
}

// The price is that of the dearer room on offer. With locked rooms at 1, 3, 8 and 20, those at 1
// and 3 are offered for 3 each; once the one at 3 is taken, those at 1 and 8 cost 8 each.
std::optional<RoomDomainController::NextUnlockableRoom> RoomDomainController::GetNextAvailableRooms() const {
    const std::vector<RoomDefinition>& all = m_gameDataDC->GetRoomDefinitions();
    const auto isCheaper = [](const RoomDefinition& a, const RoomDefinition& b) {
        return a.unlockCost < b.unlockCost;
    };
    std::vector<const RoomDefinition*> locked;
    for (const RoomDefinition& room : all)
        if (!RoomUnlocked(room.type)) locked.push_back(&room);
    // Also keeps max_element below from being read on an empty table, where it would give end().
    if (locked.empty()) return std::nullopt;

    // The last ones cost as much as the dearest of all.
    if (locked.size() <= kRoomsOnOffer)
        return NextUnlockableRoom{locked, std::max_element(all.begin(), all.end(), isCheaper)->unlockCost};
    // Stable, so rooms of equal cost keep the order of the table. UnlockRoom works the offer out
    // again and has to arrive at the same rooms that were shown.
    std::stable_sort(locked.begin(), locked.end(),
                     [&](const RoomDefinition* a, const RoomDefinition* b) { return isCheaper(*a, *b); });
    locked.resize(kRoomsOnOffer);
    return NextUnlockableRoom{locked, locked.back()->unlockCost};
}

bool RoomDomainController::UnlockRoom(RoomType type) {
    // Kept for the whole purchase: once the room is added, a new call would give the next offer
    // and its price.
    const std::optional<NextUnlockableRoom> offer = GetNextAvailableRooms();
    if (!offer || !m_inventoryDC->Has(CurrencyType::Prestige, offer->unlockCost) ||
        std::none_of(offer->unlockableRooms.begin(), offer->unlockableRooms.end(),
                     [type](const RoomDefinition* room) { return room->type == type; }))
        return false;
    m_inventoryDC->RemoveCurrency(CurrencyType::Prestige, offer->unlockCost, CurrencySpendReason::Undefined);
    AddRoom(type);
    onRoomUnlocked.Raise(type);
    m_telemetry->SendObject(UpgradeRuneEvent{type, 1, offer->unlockCost});
    return true;
}

BigAmount RoomDomainController::GetRoomUpgradePrice(RoomType type) const {
    const Room* room = GetRoom(type);
    if (!room) return 0;
    return m_statModDC->GetPrice(*room, Stat::RoomUpgradePrice, room->UpgradeCost());
}

bool RoomDomainController::UpgradeRoom(RoomType type) {
    // The rooms are created non-const in m_rooms, so the const that GetRoom adds may be cast away.
    auto* room = const_cast<Room*>(GetRoom(type));
    // A locked room yields 0 here and is turned away on the next line. The level is tested as well
    // because the cost at the top is 0, which is no bar by itself.
    const BigAmount price = GetRoomUpgradePrice(type);
    if (!room || room->MaxLevel() || !m_inventoryDC->Has(CurrencyType::Prestige, price)) return false;
    m_inventoryDC->RemoveCurrency(CurrencyType::Prestige, price, CurrencySpendReason::Undefined);
    room->Upgrade();
    // Rooms count levels from 0, telemetry from 1: a new room is sent as 1, and one that has just
    // reached level 1 as 2.
    m_telemetry->SendObject(UpgradeRuneEvent{type, room->Level() + 1, price});
    ReassignStatMods();
    onRoomUpgraded.Raise();
    return true;
}

void RoomDomainController::AddRoom(RoomType type, int level) {
    const RoomDefinition* definition = m_gameDataDC->GetRoomDefinition(type);
    // A type that comes twice keeps the level it was first added with.
    if (!definition || RoomUnlocked(type)) return;
    m_rooms.emplace_back(std::make_unique<Room>(*definition))->SetLevel(level);
    ReassignStatMods();
}

// Bonuses on rooms scale only what a room adds.
float RoomDomainController::WithBonus(const Room& room, float value) const {
    // With a value of 1.5 and a room bonus of 1.2 this is 1 + 0.5 * 1.2 = 1.6, not 1.8. A value of
    // 1 stays 1 whatever the bonus.
    return 1 + (value - 1) * m_statModDC->GetModifiedValue(room, Stat::RoomBonus, 1);
}

void RoomDomainController::ReassignStatMods() {
    // The list says what to take out, so it may be cleared only after this call.
    m_statModDC->Unregister(m_statMods);
    m_statMods.clear();
    for (const auto& room : m_rooms)
        m_statMods.push_back(kBonuses[static_cast<size_t>(room->Type())](GetRoomBonus(*room)));
    m_statModDC->Register(m_statMods);
}
