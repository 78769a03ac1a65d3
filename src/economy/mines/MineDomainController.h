#pragma once

#include "core/CampaignType.h"
#include "core/SimulationController.h"
#include "data/ItemCollection.h"
#include "economy/mines/Mine.h"
#include "economy/mines/Ship.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

#include <memory>
#include <span>
#include <vector>

class CampaignDomainController;
class CampaignTables;
class GameConstants;
class InventoryDomainController;

// The mines of the current campaign with their porters. Builds and upgrades them for Coins, and makes them
// work while time passes: each digs, each porter walks, loads and unloads into the stock. Mines show up in
// sets, which skills open.
class MineDomainController {
public:
    struct MineShipPair {
        Mine mine;
        Ship ship;
    };

    void Initialize();
    // A camp without mines, and only set 0 open. What was ever dug stays known.
    void Reset();

    void UnlockMineSet(int setId);    // a set may be open several times over
    void LockMineSet(int setId);      // takes back one of them
    const std::vector<int>& UnlockedMineSets() const { return m_unlockedMineSets; }

    // False without enough Coins, for a mine that stands already and for one that doesn't exist.
    bool BuildMine(int mineId);
    void AddMine(int mineId);    // free and silent: for loading
    Currency MineUnlockCost(int mineId) const;
    // False without enough Coins. At the top level it costs nothing and changes nothing.
    bool Upgrade(Mine& mine, MineStat stat);
    bool UpgadeAvailable(const Mine& mine) const;    // of any stat
    void AddCurrencyGeneration(int mineId, std::optional<MineCurrencyGenerator> generator);

    Mine* GetMine(int id) const;                    // none if it isn't built
    MineShipPair* GetMineShipPair(int id) const;    // likewise
    bool IsMineUnlocked(int id) const { return GetMineShipPair(id) != nullptr; }
    bool IsMineVisible(int id) const;    // its set is open
    std::vector<int> GetUnlockedMinesIds() const;
    int UnlockedMinesCount() const { return static_cast<int>(m_mineMap.size()); }
    std::span<const std::unique_ptr<MineShipPair>> MineMap() const {
        return m_mineMap;
    }    // as they were built

    // Of all mines of the current campaign, built or not.
    std::vector<int> SetIdToMineIds(int setId) const;
    std::vector<int> SetIdsToMineIds(std::span<const int> setIds) const;
    int GetMaxItemCountPerMine() const;
    std::vector<int> GetMinesContaining(ItemType type) const;
    std::vector<ItemType> GetItemsAvailableAtMineIds(std::span<const int> mineIds) const;    // ascending

    bool IsItemBeingMinedNow(ItemType type) const;
    ItemCollection GetItemAcquisitionRatesPerSecond() const;    // what all porters deliver
    std::vector<Currency> GetCurrencyGenerationRate() const;    // a second, one entry a currency
    float MaxIdleTimeMultiplier() const;

    // Records that outlive camps.
    int MainCampaignMaxUnlockedMine() const { return m_mainCampaignMaxUnlockedMine; }
    void UpdateAllTimeMaxMine(int mineId);
    std::vector<ItemType> GetAllTimeUnlockedOre() const;    // of the current campaign, as it was found
    void UpdateAllTimeUnlockedItems(std::span<const ItemType> types);

    Event<int> onMineSetUnlocked;    // set id
    Event<int> onMineBuild;          // mine id; not when a saved camp is restored
    Event<int, MineStat> onMineUpgraded;
    // The cargo is the porter's own and empty right after: copy what you keep.
    Event<int, const ItemCollection&> onShipUnloaded;

private:
    void Listen();
    void Update(float deltaTime);
    void PayCurrencies(float deltaTime);
    void Arrive(MineShipPair& pair);

    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemCollection::Factory> m_itemCollectionFactory;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<SimulationController> m_simulationController;
    Injected<GameConstants> m_gameConstants;

    int m_mainCampaignMaxUnlockedMine = 0;
    OrderedMap<CampaignType, std::vector<ItemType>> m_allTimeUnlockedOre;
    std::vector<int> m_unlockedMineSets;
    std::vector<std::unique_ptr<MineShipPair>> m_mineMap;
    SimulationListener m_simulationListener;
    float m_currencyGenerationElapsedTime = 0;    // seconds since currencies were last paid
};
