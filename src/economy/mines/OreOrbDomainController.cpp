/*
 * Pays out the orb and runs the pause between two orbs. A random number of seconds, raised or
 * lowered by modifiers, is turned into the value of all that the porters deliver in that time.
 * That value is paid in a single ore, and then the pause starts again.
 */
#include "economy/mines/OreOrbDomainController.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"

#include <algorithm>

void OreOrbDomainController::Reset() { m_pause.Start(m_gameConstants->oreOrbBootCooldownSeconds); }

void OreOrbDomainController::GetOrbResources() {
    const auto [ore, quantity] = AddReward();
    onOrbPicked.Raise(ore, quantity);
    m_pause.Start(m_gameConstants->oreOrbCooldownSeconds);
}

std::pair<ItemType, BigAmount> OreOrbDomainController::AddReward() {
    const float seconds =
        m_statModDC->GetGlobalModifiedValue(ModifiableStat::OreOrbBonus, GetRewardTimeDuration());
    const ItemCollection rates = m_mineDC->GetItemAcquisitionRatesPerSecond();
    // Without rates there is no entry to choose below; the pause starts all the same.
    if (rates.Count() == 0) return {ItemType::Undefined, 0};
    const BigAmount value = m_itemInfo->GetItemCollectionValue(rates) * BigAmount(seconds);

    const size_t latest = std::min<size_t>(rates.Count(), m_tables->IsMain() ? 4 : 1);
    const Item& chosen = *(rates.end() - 1 - m_random->Next(static_cast<int>(latest)));
    // Keeps the value and changes the ore: a value of 600 in an ore worth 20 pays 30.
    const BigAmount quantity = value / m_itemInfo->GetItemValue(chosen.Type());
    m_inventoryDC->AddItem(chosen.Type(), quantity.ToFloat());
    return {chosen.Type(), quantity};
}

float OreOrbDomainController::GetRewardTimeDuration() const {
    return m_tables->IsMain() ? m_random->TakeRandom(m_gameConstants->oreOrbRewardMultiplier)
                              : m_random->TakeRandom(m_gameConstants->oreOrbRedRockRewardMultiplier);
}
