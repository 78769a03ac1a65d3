#include "screens/progression/runes/IRoomView.h"

#include "engine/scene/FieldPath.h"
#include "presentation/View.h"
#include "presentation/animation/Motion.h"
#include "screens/progression/runes/RoomRenderData.h"

// The stone alone: its neighbours would cut off a tile that swells.
void IRoomView::PunchStone(RoomType room) {
    RoomTileView* tile =
        m_roomScrollList.First([room](const RoomTileView& shown) { return shown.Data()->type == room; });
    if (Object* stone = tile ? FindByFields(*tile, "m_image") : nullptr) motion::Punch(*stone);
}

void IRoomView::ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader,
                          View& view) {
    const RoomRenderData::List& rooms = data.unlockedRoomsRenderData;
    m_roomScrollList.Shutdown();
    m_roomScrollList.Initialize(&tile, static_cast<int>(rooms.size()), [&](RoomTileView& shown, int index) {
        rooms[index]->onClicked = view.Tell(onRoomClicked, *rooms[index]);
        rooms[index]->onInactiveClicked =
            view.Tell(AudioEvent::UI_REFUSED, onRoomInactiveClicked, *rooms[index]);
        shown.InitWidgets(rooms[index], loader);
    });
}
