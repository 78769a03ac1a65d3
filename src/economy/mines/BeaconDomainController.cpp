/*
 * Keeps upgrade levels for each set of mines and turns them into stat bonuses for the mines the
 * set covers. A set enters the map when it is unlocked or when a save is loaded, and stays there
 * through Reset, which only withdraws the bonuses. Bonuses are replaced as a whole: the old list
 * leaves the registry, a new one is built from the map and registered. The member list therefore
 * has to mirror what the registry holds at the moment.
 */
#include "economy/mines/BeaconDomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>

void BeaconDomainController::Initialize() {
    m_subscriptions.Listen(m_mapModController->onBuildingConstructed, [this](MapObjectID building) {
        if (building.type == MapObjectType::Beacon) UnlockBeackon();
    });
    m_subscriptions.Listen(m_mineDC->onMineSetUnlocked, [this](int setId) { AddMineSetStatMod(setId); });
    // Sets unlocked before this point raise no event any more, so they are fetched by hand; the
    // first set, for one, is entered by the mines' own Initialize without an event.
    for (const int setId : m_mineDC->UnlockedMineSets()) AddMineSetStatMod(setId);
    m_cooldown = m_subscriptions.Hold(
        m_cooldownController->CreateCooldownEvery(refreshPeriod, [this] { m_noAdsClaimed = false; }));
}

void BeaconDomainController::Reset() {
    UnregisterStatMods();
    m_unlocked = false;
}

std::optional<std::pair<int, int>> BeaconDomainController::GetMineRange(int setId) const {
    const std::vector<int> mines = m_mineDC->SetIdToMineIds(setId);
    if (mines.empty()) return std::nullopt;
    // The table need not list the ids in order: 6, 4, 5 gives the pair 4 and 6. The bonuses later
    // cover everything between the two ends.
    const auto [first, last] = std::minmax_element(mines.begin(), mines.end());
    return std::pair(*first, *last);
}

MineSetStatModData BeaconDomainController::CreateSet() const {
    return {m_gameDataDC->GetBeaconStatModDataDefinition(), m_gameDataDC->GetBeaconMineSetUpgradePrices()};
}

void BeaconDomainController::AddMineSetStatMod(int setId) {
    // The order of the tests matters: a set without mines is never stored, and one that is already
    // there keeps its levels because Add refuses it. While the beacon is locked the set just waits
    // in the map until UnlockBeackon builds the bonuses.
    if (GetMineRange(setId) && m_mineSetStatModData.Add(setId, CreateSet()) && m_unlocked) ReassignStatMods();
}

// Replaces the levels of a set that is there already, unlike AddMineSetStatMod. It registers no
// bonuses, so loading has to call UnlockBeackon after it.
void BeaconDomainController::OverrideMineSetStatMod(int setId, const std::vector<int>& levels) {
    if (!GetMineRange(setId)) return;
    MineSetStatModData set = CreateSet();
    set.SetLevel(levels);
    if (!m_mineSetStatModData.Add(setId, set)) *m_mineSetStatModData.Find(setId) = set;
}

void BeaconDomainController::UnlockBeackon() {
    if (m_unlocked) return;
    m_unlocked = true;
    ReassignStatMods();
}

bool BeaconDomainController::UpgradeAvailable(int setId) const {
    const MineSetStatModData* set = GetSet(setId);
    return set && !set->MaxLevelReached() && m_inventoryDC->Has(CurrencyType::AdToken, set->UpgradePrice());
}

bool BeaconDomainController::Upgrade(int setId, MineStat stat) {
    if (!UpgradeAvailable(setId) || stat == MineStat::Undefined) return false;
    MineSetStatModData& set = *m_mineSetStatModData.Find(setId);
    // Paid before the level rises, since the price asked for is that of the level about to be
    // bought.
    m_inventoryDC->RemoveCurrency(CurrencyType::AdToken, set.UpgradePrice(), CurrencySpendReason::Undefined);
    set.Upgrade(stat);
    ReassignStatMods();
    return true;
}

BigAmount BeaconDomainController::GetTokensSpent() const {
    BigAmount sum;
    for (const auto& [id, set] : m_mineSetStatModData) sum += set.GetTokensSpent();
    return sum;
}

bool BeaconDomainController::Refund() {
    // Summed up first, because the sets can't tell what was spent once their levels are reset.
    const BigAmount tokens = GetTokensSpent();
    if (tokens.IsZero() || !m_inventoryDC->Has(CurrencyType::Premium, refundCost)) return false;
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, refundCost, CurrencySpendReason::Undefined);
    UnregisterStatMods();
    for (auto& [id, set] : m_mineSetStatModData) set.ResetLevel();
    m_inventoryDC->AddCurrency(CurrencyType::AdToken, tokens);
    return true;
}

void BeaconDomainController::UnregisterStatMods() {
    m_statModDC->Unregister(m_statMods);
    m_statMods.clear();
}

void BeaconDomainController::ReassignStatMods() {
    // Paired by index with MineSetStatModData::stats, so both lists have to keep the same order.
    constexpr ModifiableStat kStats[] = {ModifiableStat::MineMiningRate, ModifiableStat::MineShippingSpeed,
                                         ModifiableStat::MineLoadCapacity};
    UnregisterStatMods();
    for (const auto& [id, set] : m_mineSetStatModData) {
        const auto mines = GetMineRange(id);
        for (size_t i = 0; mines && i < std::size(kStats); ++i)
            if (const float multiplier = set.GetStatMultiplier(MineSetStatModData::stats[i]); multiplier > 0)
                m_statMods.push_back(StatModifierHelper::MineRangeConcreteStats(multiplier, mines->first,
                                                                                mines->second, kStats[i]));
    }
    m_statModDC->Register(m_statMods);
}
