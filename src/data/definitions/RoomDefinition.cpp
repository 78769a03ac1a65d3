/*
 * Reads a room from a table row: its texts, the price to unlock it, and the bonus values with the
 * prices of raising them. Both list lengths go to the row's level check.
 */
#include "data/definitions/RoomDefinition.h"

#include "core/DataRow.h"

RoomDefinition RoomDefinition::Factory::Create(const DataRow& row) {
    RoomDefinition room;
    room.type = row.Name<RoomType>("type");
    room.nameKey = row.Text("name");
    room.iconKey = "tex.relics." + row.Text("icon");
    room.descriptionKey = row.Text("description");
    room.statNameKey = row.Text("statName");
    room.unlockCost = row.Amount("unlockCost");
    room.bonusValuesDefinition = {row.Floats("values"), row.Amounts("upgradeCost")};
    row.ExpectLevels(room.bonusValuesDefinition.values.size(),
                     room.bonusValuesDefinition.upgradePrices.size());
    return room;
}
