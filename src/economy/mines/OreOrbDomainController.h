#pragma once

#include "core/Timer.h"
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

    bool OrbAvailable() const { return !m_pause.IsRunning(); }
    Timer& Pause() { return m_pause; }    // until the orb is there
    void GetOrbResources();               // pays, and lets the player wait for the next one

    Event<> onOrbAvailable;
    Event<ItemType, BigAmount> onOrbPicked;    // Undefined and 0 in a camp without mines

private:
    std::pair<ItemType, BigAmount> AddReward();
    float GetRewardTimeDuration() const;    // seconds of income

    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MineDomainController> m_mineDC;
    Injected<Item::Info> m_itemInfo;
    Injected<CampaignTables> m_tables;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<Random> m_random;

    Timer m_pause{[this] { onOrbAvailable.Raise(); }};
};
