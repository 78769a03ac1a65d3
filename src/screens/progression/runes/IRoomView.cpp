#include "screens/progression/runes/IRoomView.h"

#include "presentation/sound/AudioSystem.h"
#include "screens/progression/runes/RoomRenderData.h"

void IRoomView::ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader,
                          AudioSystem& audio) {
    const auto tell = [&audio](Event<RoomRenderData&>& event, AudioEvent sound) {
        return [&audio, &event, sound](TileRenderData& room) {
            audio.PostEvent(sound);
            event.Raise(static_cast<RoomRenderData&>(room));
        };
    };
    const RoomRenderData::List& rooms = data.unlockedRoomsRenderData;
    m_roomScrollList.Shutdown();
    m_roomScrollList.Initialize(&tile, static_cast<int>(rooms.size()), [&](RoomTileView& shown, int index) {
        rooms[index]->onClicked = tell(onRoomClicked, AudioEvent::UI_BUTTON_CLICK);
        rooms[index]->onInactiveClicked = tell(onRoomInactiveClicked, AudioEvent::UI_REFUSED);
        shown.InitWidgets(rooms[index], loader);
    });
}
