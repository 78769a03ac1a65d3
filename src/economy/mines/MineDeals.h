#pragma once

#include "core/BigAmount.h"
#include "core/MineStat.h"
#include "data/Item.h"
#include "data/definitions/MineDefinition.h"
#include "engine/base/Services.h"

#include <vector>

class CampaignTables;
class MineDomainController;

// A level of a mine, or the next mine, as an investment.
struct MineDeal {
    int mineId = 0;
    MineStat stat = MineStat::Undefined;    // none: the mine itself
    BigAmount price;
    BigAmount cost;     // until it brings what it brings: perhaps there has to be another level with it
    double gain = 0;    // Coins a second

    bool IsNewMine() const { return stat == MineStat::Undefined; }
    double Worth() const { return gain > 0 ? gain / cost.ToDouble() : 0; }    // Coins a second for each Coin
};

// What more the mines of the current campaign could bring, and for how much.
class MineDeals {
public:
    std::vector<MineDeal> Find() const;    // only those that bring something
    double Income() const;                 // Coins a second from ore, as it is

private:
    double ValueOf(const std::vector<MineDefinition::MinableItem>& ores) const;    // Coins for one unit

    Injected<CampaignTables> m_tables;
    Injected<Item::Info> m_itemInfo;
    Injected<MineDomainController> m_mines;
};
