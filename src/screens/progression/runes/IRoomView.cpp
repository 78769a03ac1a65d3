#include "screens/progression/runes/IRoomView.h"

#include "engine/scene/FieldPath.h"
#include "presentation/animation/Motion.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/progression/runes/RoomRenderData.h"

// The stone alone: its neighbours would cut off a tile that swells.
void IRoomView::PunchStone(RoomType room) {
    RoomTileView* tile = m_roomScrollList.First([room](const RoomTileView& shown) {
        return shown.Data()->type == room;
    });
    if (Object* stone = tile ? FindByFields(*tile, "m_image") : nullptr) motion::Punch(*stone);
}

void IRoomView::ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader,
                          AudioSystem& audio) {
    const auto tell = [&audio](Event<RoomRenderData&>& event, RoomRenderData& room, AudioEvent sound) {
        return [&audio, &event, &room, sound] {
            audio.PostEvent(sound);
            event.Raise(room);
        };
    };
    const RoomRenderData::List& rooms = data.unlockedRoomsRenderData;
    m_roomScrollList.Shutdown();
    m_roomScrollList.Initialize(&tile, static_cast<int>(rooms.size()), [&](RoomTileView& shown, int index) {
        rooms[index]->onClicked = tell(onRoomClicked, *rooms[index], AudioEvent::UI_BUTTON_CLICK);
        rooms[index]->onInactiveClicked = tell(onRoomInactiveClicked, *rooms[index], AudioEvent::UI_REFUSED);
        shown.InitWidgets(rooms[index], loader);
    });
}
