/*
 * Copies one table row into the limits and effort figures for an item in daily orders, field by
 * field, with no check across columns.
 */
#include "data/definitions/DailyOrderItemData.h"

#include "core/DataRow.h"

DailyOrderItemData DailyOrderItemData::Factory::Create(const DataRow& row) {
    DailyOrderItemData data;
    data.campaignType = row.Name<CampaignType>("campaign");
    data.itemType = row.Name<ItemType>("type");
    data.totalTime = row.Int("totalTime");
    data.dailyCount = row.Int("dailyCount");
    data.complexity = row.Int("complexity");
    data.oreValue = row.Amount("oreValue");
    return data;
}
