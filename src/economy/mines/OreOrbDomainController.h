#pragma once

#include "core/CooldownController.h"
#include "data/Item.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <utility>

class CampaignTables;
class GameConstants;
class InventoryDomainController;
class MineDomainController;
class Random;
class StatModifierDomainController;

// A lump of ore that shows up on the map now and then. Picking it up brings some seconds of the camp's whole
// ore income, in one of the latest ores.
class OreOrbDomainController {
public:
    void Initialize() { Reset(); }
    void Reset();

    bool OrbAvailable() const { return !m_orbCooldown; }
    DateTime CooldownEndTime() const {
        return m_orbCooldown ? m_orbCooldown->EndTime() : DateTime();
    }    // UTC
    void SetOrbCooldown(float seconds);
    void GetOrbResources();    // pays, and lets the player wait for the next one

    Event<> onOrbAvailable;
    Event<ItemType, BigAmount> onOrbPicked;    // Undefined and 0 in a camp without mines

private:
    std::pair<ItemType, BigAmount> AddReward();
    float GetRewardTimeDuration() const;    // seconds of income

    Injected<GameConstants> m_gameConstants;
    Injected<CooldownController> m_cooldownDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MineDomainController> m_mineDC;
    Injected<Item::Info> m_itemInfo;
    Injected<CampaignTables> m_tables;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<Random> m_random;

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_orbCooldown;    // none while the orb is there
};
