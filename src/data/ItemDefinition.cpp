/*
 * Builds an item's definition from one data row, copying the columns over and putting the icon key
 * together from the producer, the index and the type.
 */
#include "data/ItemDefinition.h"

#include "core/DataRow.h"

namespace {
const char* IconPrefix(ItemProducerType producer) {
    switch (producer) {
        case ItemProducerType::Constructor:
            return "pro";
        case ItemProducerType::Refinery:
            return "ref";
        default:
            return "ore";
    }
}
}    // namespace

ItemDefinition ItemDefinition::Factory::Create(const DataRow& row) {
    ItemDefinition item;
    item.campaignType = row.Name<CampaignType>("campaign");
    item.type = row.Name<ItemType>("type");
    item.tier = row.Name<ItemTier>("tier");
    item.nameKey = row.Text("nameKey");
    item.itemProducer = row.Name<ItemProducerType>("producer");
    item.sellValue = row.Amount("sellPrice");
    // IconPrefix returns a bare char pointer, so the parentheses join it to a string first; two
    // pointers can't be added. Refinery, index 21 and CopperBar give "ref21CopperBar" after the
    // fixed start.
    item.iconKey = "tex.ore." + (IconPrefix(item.itemProducer) + row.Text("index")) + EnumName(item.type);
    return item;
}
