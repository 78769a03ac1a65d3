/*
 * Shows the next runes on up to two tiles of a popup and unlocks the one that is clicked. The
 * controller listens to the view first and then hands it the offer, and the view ties each shown
 * tile to its two events. An unlock that succeeds is saved and closes the popup, while an inactive
 * tile only brings up a toast.
 */
#include "screens/progression/runes/RoomShop.h"

#include "presentation/ToastController.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/progression/runes/RoomTileView.h"
#include "services/saves/ProfileController.h"

FIELDS(RoomShopView, PopupView, required(m_tileView1), required(m_tileView2))
FIELDS(RoomShopController, EntityController)

void RoomShopView::SetViewData(const RoomRenderData::List& rooms) {
    RoomTileView* const tiles[] = {m_tileView1, m_tileView2};
    for (size_t i = 0; i < std::size(tiles); ++i) {
        tiles[i]->GetObject().SetActive(i < rooms.size());
        // With one rune, the second tile is hidden and skipped before rooms[1] would be read.
        // Runes past the second aren't shown.
        if (i >= rooms.size()) continue;
        rooms[i]->onClicked = Tell(onRoomClicked, *rooms[i]);
        rooms[i]->onInactiveClicked = Tell(AudioEvent::UI_REFUSED, onRoomInactiveClicked, *rooms[i]);
        tiles[i]->InitWidgets(rooms[i], m_resourceLoader);
    }
}

void RoomShopView::OnRelease() {
    PopupView::OnRelease();
    m_tileView1->Shutdown();
    m_tileView2->Shutdown();
}

void RoomShopController::Initialize(Done onClose) {
    m_onClose = std::move(onClose);
    Open();
}

void RoomShopController::ShowData(RoomShopView& view) {
    const RoomRenderData::List rooms = m_roomRenderDataFactory->GetPurchasableRooms();
    if (rooms.empty()) return Shutdown();
    m_subscriptions.Listen(view.onRoomClicked, [this](RoomRenderData& room) {
        // If the unlock is refused, the popup stays open, with no sound and no save.
        if (!m_roomDC->UnlockRoom(room.type)) return;
        m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
        m_profileController->Save();
        Shutdown();
    });
    m_subscriptions.Listen(view.onRoomInactiveClicked,
                           [this](RoomRenderData&) { m_toastController->ShowMessage("#TOAST_NO_EXP"); });
    view.SetViewData(rooms);
}

void RoomShopController::Shutdown() {
    // m_onClose is emptied before it is called, so a second Shutdown, even one from inside the
    // callback, doesn't run it again.
    if (const Done onClose = std::exchange(m_onClose, nullptr)) onClose();
    ViewOwner::Shutdown();
}
