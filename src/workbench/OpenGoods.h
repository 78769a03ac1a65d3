#pragma once

#include "data/GameDataDomainController.h"

#include <set>

// The ids of the mine sets that a campaign opens up to a chapter.
std::set<int> OpenMineSets(const GameDataDomainController& data, CampaignType campaign, int chapter);

// What a player can have by then: the ores of those sets and all that is made of them.
class OpenGoods {
public:
    OpenGoods(const GameDataDomainController& data, CampaignType campaign, int chapter,
              const std::set<int>& mineSets);

    bool Has(ItemType item) const { return m_goods.contains(item); }

private:
    std::set<ItemType> m_goods;
};
