/*
 * Estimates how many more Coins a second each possible mine purchase would bring. A mine's output
 * is the smaller of what it digs and what the porter carries, so a deal's gain is the rise of that
 * minimum times the value of one dug unit. Each built mine is tried with single upgrades and with
 * a pair, then one new mine is added.
 */
#include "economy/mines/MineDeals.h"

#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"

#include <algorithm>

// Mining more than the porter carries brings nothing, and the other way round, so both are looked at together
// as well.
std::vector<MineDeal> MineDeals::Find() const {
    std::vector<MineDeal> deals;
    const auto offer = [&](const MineDeal& deal) {
        // A price of zero marks a stat at its top level, which has nothing to sell.
        if (deal.gain > 0 && !deal.price.IsZero()) deals.push_back(deal);
    };
    for (const std::unique_ptr<MineDomainController::MineShipPair>& pair : m_mines->MineMap()) {
        const Mine& mine = pair->mine;
        const double value = ValueOf(mine.MinableItems());
        const double rate = mine.GetMiningRate(), nextRate = mine.GetNextLevelStat(MineStat::MiningRate);
        const double carried = mine.GetShippingRate().ToDouble();
        const double nextCarried = mine.GetNextShippingRate().ToDouble();
        // The amount carried grows in proportion to speed: 6 a second at speed 3 becomes 8 at
        // speed 4.
        const double faster =
            carried * mine.GetNextLevelStat(MineStat::ShippingSpeed) / mine.GetShippingSpeed();
        const double now = std::min(rate, carried);
        const BigAmount digging = mine.GetUpgradeCost(MineStat::MiningRate);
        const BigAmount carrying = mine.GetUpgradeCost(MineStat::LoadCapacity);
        const BigAmount walking = mine.GetUpgradeCost(MineStat::ShippingSpeed);
        const auto upgrade = [&](MineStat stat, const BigAmount& price, const BigAmount& cost, double then) {
            offer({mine.Id(), stat, price, cost, (then - now) * value});
        };
        upgrade(MineStat::MiningRate, digging, digging, std::min(nextRate, carried));
        upgrade(MineStat::LoadCapacity, carrying, carrying, std::min(rate, nextCarried));
        upgrade(MineStat::ShippingSpeed, walking, walking, std::min(rate, faster));
        // With 5 dug and 5 carried, neither upgrade helps alone; if the next levels give 6 and 7,
        // both together gain 1. The deal names the stat that holds the mine back and its price,
        // while the cost counts both upgrades.
        const bool digsFirst = rate <= carried;
        upgrade(digsFirst ? MineStat::MiningRate : MineStat::LoadCapacity, digsFirst ? digging : carrying,
                digging + carrying, std::min(nextRate, nextCarried));
    }
    for (const MineDefinition& mine : m_tables->Mines()) {
        // Only the first visible mine not yet built is looked at, in the order of the table.
        if (m_mines->IsMineUnlocked(mine.id) || !m_mines->IsMineVisible(mine.id)) continue;
        // The mine doesn't exist yet, so this repeats the shipping formula of Mine with the values
        // of the first level, without bonuses.
        const double carried =
            mine.loadCapacity.values[0] * mine.shippingSpeed.values[0] / (2 * mine.distance);
        const double mined = std::min<double>(mine.miningRate.values[0], carried);
        const BigAmount price = m_mines->MineUnlockCost(mine.id).quantity;
        offer({mine.id, MineStat::Undefined, price, price, mined * ValueOf(mine.minableItems)});
        break;
    }
    return deals;
}

double MineDeals::Income() const {
    return m_itemInfo->GetItemCollectionValue(m_mines->GetItemAcquisitionRatesPerSecond()).ToDouble();
}

double MineDeals::ValueOf(const std::vector<MineDefinition::MinableItem>& ores) const {
    double value = 0;
    // Two ores with yields of 0.5, worth 10 and 20, make a dug unit worth 15.
    for (const MineDefinition::MinableItem& ore : ores)
        value += ore.yield * m_itemInfo->GetItemValue(ore.type).ToDouble();
    return value;
}
