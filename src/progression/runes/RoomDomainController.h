#pragma once

#include "core/StatModifier.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "progression/runes/Room.h"

#include <memory>
#include <optional>
#include <vector>

class GameDataDomainController;
class InventoryDomainController;
class StatModifierDomainController;
class TelemetryDispatch;

// Lasting bonuses for Prestige. Locked rooms are offered two at a time, at one price. They outlive camps;
// each campaign has its own.
class RoomDomainController {
public:
    struct NextUnlockableRoom {
        std::vector<const RoomDefinition*> unlockableRooms;
        BigAmount unlockCost;    // of any one of them
    };

    void Initialize();
    void Reset();    // all are locked

    const std::vector<std::unique_ptr<Room>>& Rooms() const {
        return m_rooms;
    }                                            // in the order of unlocking
    const Room* GetRoom(RoomType type) const;    // none if it is locked
    bool RoomUnlocked(RoomType type) const { return GetRoom(type) != nullptr; }
    int LockedRoomsCount() const;
    int GetTotalUpgrades() const;       // levels of all rooms
    bool FirstRoomAvailable() const;    // there is Prestige, and nothing yet to show for it

    std::optional<NextUnlockableRoom> GetNextAvailableRooms() const;    // none once all are unlocked
    bool UnlockRoom(RoomType type);     // false, and nothing changes, if it isn't offered or can't be paid
    bool UpgradeRoom(RoomType type);    // likewise if it is locked or at its top
    BigAmount GetRoomUpgradePrice(RoomType type) const;    // with bonuses

    // What the room multiplies its stat by, with bonuses on rooms.
    float GetRoomBonus(const Room& room) const { return WithBonus(room, room.BonusValue()); }
    float GetRoomNextLevelBonus(const Room& room) const {
        return WithBonus(room, room.NextLevelBonusValue());
    }

    void AddRoom(RoomType type, int level = 0);    // free and silent: for loading

    Event<RoomType> onRoomUnlocked;
    Event<> onRoomUpgraded;

private:
    float WithBonus(const Room& room, float value) const;
    void ReassignStatMods();

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<TelemetryDispatch> m_telemetry;

    std::vector<std::unique_ptr<Room>> m_rooms;
    StatModifiers m_statMods;    // registered now
    Subscriptions m_subscriptions;
};
