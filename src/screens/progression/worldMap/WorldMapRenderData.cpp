/*
 * Takes a snapshot of campaign progress, camp values and the sale reward for the map screen.
 * Create reads the progress, lets AddValues fill in the amounts, and then derives the sale
 * threshold fields from the total. The result holds plain values, so a later change in the game
 * needs a new snapshot.
 */
#include "screens/progression/worldMap/WorldMapRenderData.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "screens/economy/orders/OrderDesk.h"

WorldMapRenderData WorldMapRenderData::Factory::Create() const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    WorldMapRenderData data;
    data.currentAreaIndex = campaign.CurrentAreaIndex();
    data.lastAreaReached = campaign.IsLastAreaReached();
    data.isNextAreaReady = m_orderDesk->IsNextHallReady();
    for (const AreaDefinition& area : campaign.Definition().areas) data.areaNames.push_back(area.areaName);
    // Must come before the threshold lines, which read totalValue.
    AddValues(data);
    data.resetThreshold = m_gameConstants->campResetUnlockThreshold;
    // A total of 50 against a threshold of 200 gives 0.25. Past the threshold the rate exceeds 1,
    // as nothing caps it here.
    data.resetThresholdRate = (data.totalValue / data.resetThreshold).ToFloat();
    data.isResetThresholdReached = data.totalValue >= data.resetThreshold;
    data.reward = m_prestigeRewardCalculator->GetPrestigePoints();
    return data;
}

void WorldMapRenderData::Factory::AddValues(WorldMapRenderData& data) const {
    // Set first, because campValue below subtracts it so that mines are not counted twice.
    data.minesValue = m_inventoryDC->GetCoinsSpendValue(CurrencySpendReason::Mine);
    data.cashValue = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins);
    // Without the coins held: beside a full purse, buildings would be lost in rounding.
    data.campValue = m_inventoryDC->GetCoinsSpendValue() + m_inventoryDC->ItemsSpentValue() - data.minesValue;
    data.oreValue = m_inventoryDC->GetInventoryItemsValue(ItemProducerType::Mine);
    data.refinedValue = m_inventoryDC->GetInventoryItemsValue(ItemProducerType::Refinery);
    data.itemsValue = m_inventoryDC->GetInventoryItemsValue(ItemProducerType::Constructor);
    data.totalValue = m_inventoryDC->GetGalaxyValue();
}
