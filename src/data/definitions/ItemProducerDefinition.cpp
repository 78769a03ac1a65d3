/*
 * Reads the slot counts of one producer and the prices of raising them, then passes both list
 * lengths to the row's level check.
 */
#include "data/definitions/ItemProducerDefinition.h"

#include "core/DataRow.h"

ItemProducerDefinition ItemProducerDefinition::Factory::Create(const DataRow& row) {
    ItemProducerDefinition producer;
    producer.type = row.Name<ItemProducerType>("type");
    producer.slotCountUpgrades = {row.Ints("slotCount"), row.Amounts("upgradeCost")};
    row.ExpectLevels(producer.slotCountUpgrades.values.size(),
                     producer.slotCountUpgrades.upgradePrices.size());
    return producer;
}
