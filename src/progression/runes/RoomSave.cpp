#include "core/DataRow.h"
#include "progression/ProgressionSaves.h"
#include "progression/runes/RoomDomainController.h"

void SaveRooms(Services& services, Json& node) {
    Json& saved = node["rooms"] = Json::Array();
    for (const auto& room : services.Get<RoomDomainController>().Rooms())
        saved.Add(Json::Object({{"type", EnumName(room->Type())}, {"level", room->Level()}}));
}

void LoadRooms(Services& services, const DataRow& node) {
    for (const DataRow& room : node.Rows("rooms"))
        services.Get<RoomDomainController>().AddRoom(room.Name<RoomType>("type"), room.Int("level"));
}
