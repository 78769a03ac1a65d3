#pragma once

#include "engine/base/Event.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/runes/RoomTileView.h"

enum class RoomType;
struct RoomRenderData;
struct RoomViewRenderData;
class View;

// What the panel and the popup of the runes have in common.
class IRoomView {
public:
    virtual ~IRoomView() = default;
    virtual void SetViewData(const RoomViewRenderData& data) = 0;
    void PunchStone(RoomType room);    // that was raised

    Event<> onBuyButtonClicked;
    Event<> onCollectionButtonClicked;
    Event<> onSellButtonClicked;
    Event<RoomRenderData&> onRoomClicked;
    Event<RoomRenderData&> onRoomInactiveClicked;

protected:
    void ShowRooms(const RoomViewRenderData& data, RoomTileView& tile, ResourceLoader& loader, View& view);

    ScrollListProvider<RoomTileView> m_roomScrollList;    // shut it down with the view
};
