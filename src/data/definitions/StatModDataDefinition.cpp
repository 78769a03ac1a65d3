/*
 * Reads the three upgrade steps of a mine set from named columns of one row.
 */
#include "data/definitions/StatModDataDefinition.h"

#include "core/DataRow.h"

StatModDataDefinition StatModDataDefinition::Factory::Create(const DataRow& row) {
    return {.miningRate = row.Float("mineRateDelta"),
            .shippingSpeed = row.Float("shipSpeedDelta"),
            .loadCapacity = row.Float("loadCapacityDelta")};
}
