#include "screens/progression/runes/IRoomView.h"

#include "presentation/sound/AudioSystem.h"
#include "screens/progression/runes/RoomRenderData.h"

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
