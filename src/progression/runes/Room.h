/*
 * Joins a room's fixed definition with its current level, from which its bonus and the cost of the
 * next level are read. A change of level touches this object alone. The stat modifiers made from
 * its value are built by RoomDomainController, which has to build them again afterwards.
 */
#pragma once

#include "core/StatTarget.h"
#include "data/UpgradeableVector.h"
#include "data/definitions/RoomDefinition.h"

// An unlocked room.
class Room : public StatTargetOf<Room> {
public:
    explicit Room(const RoomDefinition& definition)    // which must outlive it
        : m_roomDefinition(&definition), m_bonusValuesUpgradeable(definition.bonusValuesDefinition) {}

    const RoomDefinition& Definition() const { return *m_roomDefinition; }
    RoomType Type() const { return m_roomDefinition->type; }
    int Level() const { return m_bonusValuesUpgradeable.Level(); }
    bool MaxLevel() const { return m_bonusValuesUpgradeable.IsMaxLevel(); }
    float BonusValue() const { return m_bonusValuesUpgradeable.Value(); }    // without bonuses on rooms
    float NextLevelBonusValue() const { return m_bonusValuesUpgradeable.NextLevelValue(); }
    BigAmount UpgradeCost() const {
        return m_bonusValuesUpgradeable.UpgradePrice();
    }    // likewise; 0 at the top

    void SetLevel(int level) { m_bonusValuesUpgradeable.SetLevel(level); }
    void Upgrade() { m_bonusValuesUpgradeable.Upgrade(); }

private:
    // A pointer, so Definition() hands out the very entry the room was made from, not a copy.
    const RoomDefinition* m_roomDefinition;
    UpgradeableVector<float, BigAmount> m_bonusValuesUpgradeable;
};
