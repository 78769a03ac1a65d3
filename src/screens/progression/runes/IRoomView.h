#pragma once

#include "engine/base/Event.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/runes/RoomTileView.h"

enum class RoomType;
struct RoomViewRenderData;
class View;

// What the panel and the popup of the runes have in common. Who holds a rune's button raises it again and
// again, faster and faster.
class IRoomView {
public:
    virtual ~IRoomView() = default;
    virtual void SetViewData(const RoomViewRenderData& data) = 0;
    void PunchStone(RoomType room);    // that was raised

    Event<> onBuyButtonClicked;
    Event<> onCollectionButtonClicked;
    Event<> onSellButtonClicked;
    Event<RoomType, bool> onRoomClicked;    // whether it is worth the drum: not many in a row
    Event<> onRoomInactiveClicked;

protected:
    // Whether the list was made anew.
    bool ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader, View& view);

    ScrollListProvider<RoomTileView> m_roomScrollList;    // shut it down with the view

private:
    void RaiseWhileHeld(RoomTileView& tile, View& view);

    RoutineHandle m_repeat;    // ends with its tile
};
