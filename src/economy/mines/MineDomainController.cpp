/*
 * Owns the built mines with their porters and drives them: each simulation step digs ore, moves
 * the porters and brings their loads to the inventory. Definitions come from the tables of the
 * campaign, while built mines hold the present state, so some questions are answered from the one
 * and some from the other. Sets decide which mines are visible; purchases add mines and levels and
 * announce them through events. What was reached over all time is recorded apart and survives
 * Reset.
 */
#include "economy/mines/MineDomainController.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"

#include <algorithm>

namespace {
constexpr float kCurrencyGenerationMinTime = 10;    // seconds between two payments

bool Holds(const std::vector<Mine::MinableItem>& ores, ItemType type) {
    return std::any_of(ores.begin(), ores.end(), [type](const auto& ore) { return ore.type == type; });
}
}    // namespace

void MineDomainController::Initialize() {
    Listen();
    // Written straight into the list, so no event tells of it; others have to read the unlocked
    // sets when they start. Reset does raise the event for the same set.
    m_unlockedMineSets = {0};
}

void MineDomainController::Reset() {
    m_mineMap.clear();
    // The listener carries the idle time share of the campaign it was registered under, so it
    // leaves and is registered again with the new one.
    m_simulationController->UnregisterListener(m_simulationListener);
    Listen();    // with the share of the campaign that is current now
    m_unlockedMineSets.clear();
    UnlockMineSet(0);
}

void MineDomainController::Listen() {
    m_simulationListener.callback = [this](TimeSpan, float deltaTime) { Update(deltaTime); };
    m_simulationListener.maxIdleTimeScale = MaxIdleTimeMultiplier();
    m_simulationController->RegisterListener(m_simulationListener);
}

void MineDomainController::UnlockMineSet(int setId) {
    // Stored before the event, so that whoever hears it finds the set already unlocked.
    m_unlockedMineSets.push_back(setId);
    onMineSetUnlocked.Raise(setId);
}

// Raises no event and leaves built mines alone; a set that isn't unlocked changes nothing.
void MineDomainController::LockMineSet(int setId) {
    const auto found = std::find(m_unlockedMineSets.begin(), m_unlockedMineSets.end(), setId);
    if (found != m_unlockedMineSets.end()) m_unlockedMineSets.erase(found);
}

Currency MineDomainController::MineUnlockCost(int mineId) const {
    const MineDefinition* definition = m_tables->Mine(mineId);
    // An endless price makes the check of funds in BuildMine turn down an id the table doesn't
    // know.
    if (!definition) return {CurrencyType::Coins, BigAmount::Infinity()};
    const auto& [type, full] = definition->unlockCost;
    return {type, m_statModDC->GetPrice(*definition, ModifiableStat::MineUnlockCost, full)};
}

bool MineDomainController::BuildMine(int mineId) {
    if (IsMineUnlocked(mineId)) return false;
    const Currency price = MineUnlockCost(mineId);
    if (!m_inventoryDC->Has(price)) return false;
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Mine);
    AddMine(mineId);
    // Comes last, so that listeners find the mine built and the price paid.
    onMineBuild.Raise(mineId);
    return true;
}

// Adds a mine without payment or event; BuildMine does both around it. An unknown id or a mine
// already built changes nothing.
void MineDomainController::AddMine(int mineId) {
    const MineDefinition* definition = m_tables->Mine(mineId);
    if (!definition || IsMineUnlocked(mineId)) return;
    // Each pair lives on the heap, so its address holds when the list grows. Update relies on
    // this: it keeps a reference to a pair while a delivery may lead to a new mine.
    m_mineMap.push_back(std::make_unique<MineShipPair>(
        MineShipPair{Mine(*definition, m_itemCollectionFactory->Create(), *m_statModDC),
                     Ship(definition->distance, m_gameConstants->ShipSpeedMultiplier,
                          m_itemCollectionFactory->Create())}));
    UpdateAllTimeMaxMine(mineId);
    std::vector<ItemType> ores;
    for (const Mine::MinableItem& ore : definition->minableItems) ores.push_back(ore.type);
    UpdateAllTimeUnlockedItems(ores);
}

bool MineDomainController::Upgrade(Mine& mine, MineStat stat) {
    // Has to be refused before paying, since Mine would take an undefined stat for load capacity.
    if (stat == MineStat::Undefined) return false;
    const Currency price = {CurrencyType::Coins, mine.GetUpgradeCost(stat)};
    if (!m_inventoryDC->Has(price)) return false;
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Mine);
    mine.Upgrade(stat);
    onMineUpgraded.Raise(mine.Id(), stat);
    return true;
}

bool MineDomainController::UpgadeAvailable(const Mine& mine) const {
    const auto isPayable = [&](MineStat stat) {
        return m_inventoryDC->Has(CurrencyType::Coins, mine.GetUpgradeCost(stat));
    };
    return isPayable(MineStat::LoadCapacity) || isPayable(MineStat::MiningRate) ||
           isPayable(MineStat::ShippingSpeed);
}

void MineDomainController::AddCurrencyGeneration(int mineId, std::optional<MineCurrencyGenerator> generator) {
    // A mine that isn't built is passed over without a word.
    if (Mine* mine = GetMine(mineId)) mine->AddCurrencyGenerator(std::move(generator));
}

Mine* MineDomainController::GetMine(int id) const {
    MineShipPair* pair = GetMineShipPair(id);
    return pair ? &pair->mine : nullptr;
}

MineDomainController::MineShipPair* MineDomainController::GetMineShipPair(int id) const {
    return FindBy(m_mineMap, id, [](const auto& pair) { return pair->mine.Id(); });
}

// Depends on the set alone, so it tells nothing about whether the mine is built.
bool MineDomainController::IsMineVisible(int id) const {
    const MineDefinition* definition = m_tables->Mine(id);
    return definition && Contains(m_unlockedMineSets, definition->setId);
}

std::vector<int> MineDomainController::GetUnlockedMinesIds() const {
    std::vector<int> ids;
    for (const auto& pair : m_mineMap) ids.push_back(pair->mine.Id());
    return ids;
}

std::vector<int> MineDomainController::SetIdToMineIds(int setId) const {
    // The span points at the parameter itself, which is enough because the call finishes before it
    // goes away.
    return SetIdsToMineIds(std::span(&setId, 1));
}

// Includes mines not built yet, in the order of the table and not in that of the given sets.
std::vector<int> MineDomainController::SetIdsToMineIds(std::span<const int> setIds) const {
    std::vector<int> ids;
    for (const MineDefinition& mine : m_tables->Mines())
        if (Contains(setIds, mine.setId)) ids.push_back(mine.id);
    return ids;
}

int MineDomainController::GetMaxItemCountPerMine() const {
    size_t most = 0;
    for (const MineDefinition& mine : m_tables->Mines()) most = std::max(most, mine.minableItems.size());
    return static_cast<int>(most);
}

std::vector<int> MineDomainController::GetMinesContaining(ItemType type) const {
    std::vector<int> ids;
    for (const MineDefinition& mine : m_tables->Mines()) {
        const Mine* built = GetMine(mine.id);
        // Skills may have changed the ores of a built mine, so it is asked itself; for the others
        // the definition counts.
        if (built ? built->IsItemMinable(type) : Holds(mine.minableItems, type)) ids.push_back(mine.id);
    }
    return ids;
}

std::vector<ItemType> MineDomainController::GetItemsAvailableAtMineIds(std::span<const int> mineIds) const {
    std::vector<ItemType> types;
    for (const MineDefinition& mine : m_tables->Mines())
        if (Contains(mineIds, mine.id))
            for (const Mine::MinableItem& ore : mine.minableItems) types.push_back(ore.type);
    // Sorting brings equal types together, which unique needs since it drops only neighbours. The
    // result is therefore ordered by type and not by mine.
    std::sort(types.begin(), types.end());
    types.erase(std::unique(types.begin(), types.end()), types.end());
    return types;
}

bool MineDomainController::IsItemBeingMinedNow(ItemType type) const {
    return std::any_of(m_mineMap.begin(), m_mineMap.end(),
                       [type](const auto& pair) { return pair->mine.IsItemMinable(type); });
}

ItemCollection MineDomainController::GetItemAcquisitionRatesPerSecond() const {
    ItemCollection rates = m_itemCollectionFactory->Create();
    // Each mine adds to the same collection, so an ore dug in several mines ends up with the sum.
    for (const auto& pair : m_mineMap) pair->mine.GetItemRatesPerSecond(rates);
    return rates;
}

std::vector<Currency> MineDomainController::GetCurrencyGenerationRate() const {
    OrderedMap<CurrencyType, BigAmount> rates;
    for (const auto& pair : m_mineMap) {
        if (!pair->mine.CurrencyGeneratorAvailable()) continue;
        const Currency rate = pair->mine.GetCurrencyGenerationRate();
        // Mines that pay the same currency are added up: 2 and 3 a second make one entry of 5.
        rates[rate.type] += rate.quantity;
    }
    std::vector<Currency> list;
    for (const auto& [type, quantity] : rates) list.push_back({type, quantity});
    return list;
}

float MineDomainController::MaxIdleTimeMultiplier() const {
    return m_campaignDC->CurrentCampaign().Definition().mineIdleTimeMultiplier;
}

void MineDomainController::UpdateAllTimeMaxMine(int mineId) {
    // Other campaigns don't count towards this record, and building a lower mine later can't
    // reduce it.
    if (m_campaignDC->IsDefaultCampaign())
        m_mainCampaignMaxUnlockedMine = std::max(m_mainCampaignMaxUnlockedMine, mineId);
}

std::vector<ItemType> MineDomainController::GetAllTimeUnlockedOre() const {
    // Find leaves the map as it is, whereas the index operator used for recording makes an entry
    // for a campaign that has none.
    const std::vector<ItemType>* ores = m_allTimeUnlockedOre.Find(m_campaignDC->CurrentCampaignType());
    return ores ? *ores : std::vector<ItemType>();
}

void MineDomainController::UpdateAllTimeUnlockedItems(std::span<const ItemType> types) {
    std::vector<ItemType>& known = m_allTimeUnlockedOre[m_campaignDC->CurrentCampaignType()];
    for (const ItemType type : types)
        if (!Contains(known, type)) known.push_back(type);
}

void MineDomainController::Update(float deltaTime) {
    PayCurrencies(deltaTime);
    for (size_t i = 0; i < m_mineMap.size(); ++i) {    // by place: who hears of a delivery may build a mine
        MineShipPair& pair = *m_mineMap[i];
        // The ore of the whole step is dug before the porter moves, so even the first loading
        // within a long step finds all of it in the heap.
        pair.mine.Dig(deltaTime);
        pair.ship.Update(deltaTime, pair.mine.GetShippingSpeed());
        // A long step holds several legs: without new time, this only asks whether the next one is done too.
        while (pair.ship.HasArrived()) {
            Arrive(pair);
            pair.ship.Update(0, pair.mine.GetShippingSpeed());
        }
    }
}

void MineDomainController::PayCurrencies(float deltaTime) {
    m_currencyGenerationElapsedTime += deltaTime;
    if (m_currencyGenerationElapsedTime <= kCurrencyGenerationMinTime) return;
    for (const auto& pair : m_mineMap)
        if (pair->mine.CurrencyGeneratorAvailable())
            m_inventoryDC->AddCurrency(pair->mine.GetCurrencyGenerated(m_currencyGenerationElapsedTime));
    m_currencyGenerationElapsedTime = 0;
}

void MineDomainController::Arrive(MineShipPair& pair) {
    // The cargo tells which end the porter has reached: with a load it is back to deliver, without
    // one it stands at the mine to be loaded.
    if (pair.ship.HasCargo()) {
        m_inventoryDC->AddItems(pair.ship.Cargo());
        // The items are in the inventory by now, so listeners can count on them. The cargo is
        // cleared only afterwards, because the event hands it out.
        onShipUnloaded.Raise(pair.mine.Id(), pair.ship.Cargo());
        pair.ship.ClearCargo();
    } else {
        pair.mine.TransferItemsToShip(pair.ship.Cargo());
    }
    // Both ends start the next leg, so loading and delivery take turns.
    pair.ship.Restart();
}
