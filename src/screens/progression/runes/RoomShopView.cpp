/*
 * Puts the offered runes on two fixed tiles and turns clicks on them into the view's events, each
 * after its sound.
 */
#include "screens/progression/runes/RoomShopView.h"

#include "screens/progression/runes/RoomTileView.h"

FIELDS(RoomShopView, PopupView, required(m_tileView1), required(m_tileView2))

void RoomShopView::SetViewData(const RoomRenderData::List& rooms) {
    const auto tell = [this](Event<RoomRenderData&>& event, AudioEvent sound) {
        // The handler holds the view and one of its events by reference, so it must not outlive
        // the view. The cast fits because SetViewData sets it on RoomRenderData entries.
        return [this, &event, sound](TileRenderData& room) {
            m_audioSystem->PostEvent(sound);
            event.Raise(static_cast<RoomRenderData&>(room));
        };
    };
    RoomTileView* const tiles[] = {m_tileView1, m_tileView2};
    for (size_t i = 0; i < std::size(tiles); ++i) {
        tiles[i]->GetObject().SetActive(i < rooms.size());
        // For a single rune the second tile stays hidden and gets no data.
        if (i >= rooms.size()) continue;
        rooms[i]->onClicked = tell(onRoomClicked, AudioEvent::UI_BUTTON_CLICK);
        rooms[i]->onInactiveClicked = tell(onRoomInactiveClicked, AudioEvent::UI_REFUSED);
        tiles[i]->InitWidgets(rooms[i], m_resourceLoader);
    }
}

void RoomShopView::OnRelease() {
    PopupView::OnRelease();
    m_tileView1->Shutdown();
    m_tileView2->Shutdown();
}
