/*
 * Builds a definition from one data row, reading its mining, shipping and load changes by column
 * name.
 */
#include "progression/StatModDataDefinition.h"

#include "data/DataRow.h"

StatModDataDefinition StatModDataDefinition::Factory::Create(const DataRow& row) {
    return {.miningRate = row.Float("mineRateDelta"),
            .shippingSpeed = row.Float("shipSpeedDelta"),
            .loadCapacity = row.Float("loadCapacityDelta")};
}
