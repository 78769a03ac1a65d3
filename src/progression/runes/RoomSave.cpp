/*
 * Writes the unlocked rooms with type and level, and on loading adds them one by one through
 * AddRoom.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "progression/runes/RoomDomainController.h"

namespace {
void SaveRooms(Services& services, Json& node) {
    // Types are stored by name, so RoomType may be reordered without changing what a save means,
    // but not renamed.
    Json& saved = node["rooms"] = Json::Array();
    for (const auto& room : services.Get<RoomDomainController>().Rooms())
        saved.Add(Json::Object({{"type", EnumName(room->Type())}, {"level", room->Level()}}));
}

void LoadRooms(Services& services, const DataRow& node) {
    for (const DataRow& room : node.Rows("rooms"))
        services.Get<RoomDomainController>().AddRoom(room.Name<RoomType>("type"), room.Int("level"));
}

const SaveSection kRunesSection(SaveOrder::Runes, {"rooms"}, SaveRooms, LoadRooms,
                                SaveSection::Reset<RoomDomainController>, Lives::AsLongAsTheCampaign);
}    // namespace
