#include "screens/progression/runes/RoomShopView.h"

#include "screens/progression/runes/RoomTileView.h"

FIELDS(RoomShopView, PopupView, required(m_tileView1), required(m_tileView2))

void RoomShopView::SetViewData(const RoomRenderData::List& rooms) {
    const auto tell = [this](Event<RoomRenderData&>& event) {
        return [this, &event](TileRenderData& room) {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise(static_cast<RoomRenderData&>(room));
        };
    };
    RoomTileView* const tiles[] = {m_tileView1, m_tileView2};
    for (size_t i = 0; i < std::size(tiles); ++i) {
        tiles[i]->GetObject().SetActive(i < rooms.size());
        if (i >= rooms.size()) continue;
        rooms[i]->onClicked = tell(onRoomClicked);
        rooms[i]->onInactiveClicked = tell(onRoomInactiveClicked);
        tiles[i]->InitWidgets(rooms[i], m_resourceLoader);
    }
}

void RoomShopView::OnRelease() {
    PopupView::OnRelease();
    m_tileView1->Shutdown();
    m_tileView2->Shutdown();
}
