#pragma once

#include "presentation/PopupView.h"
#include "screens/progression/runes/RoomRenderData.h"

class RoomTileView;

// Two runes that could be carved, or the last one.
class RoomShopView : public PopupView {
public:
    void SetViewData(const RoomRenderData::List& rooms);    // at least one

    Event<RoomRenderData&> onRoomClicked;
    Event<RoomRenderData&> onRoomInactiveClicked;

protected:
    void OnRelease() override;

private:
    RoomTileView* m_tileView1 = nullptr;
    RoomTileView* m_tileView2 = nullptr;

    HAS_FIELDS(RoomShopView);
};
