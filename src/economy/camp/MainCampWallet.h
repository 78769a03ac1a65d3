#pragma once

#include "core/Currency.h"
#include "engine/base/Services.h"

class CampaignTables;
class GameConstants;
class GameState;
class InventoryDomainController;

// The wallet of the main camp, wherever the player is. An event takes its own wallet with it when it ends, so
// what shall last is paid here: at an event, into what is saved of the main camp.
class MainCampWallet {
public:
    void Add(const Currency& paid);

private:
    Injected<CampaignTables> m_tables;
    Injected<GameConstants> m_gameConstants;
    Injected<GameState> m_gameState;
    Injected<InventoryDomainController> m_inventoryDC;
};
