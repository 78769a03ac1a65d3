/*
 * Runs the popup that sells the next rune: it fetches the offer, answers the clicks the view
 * reports, and closes after a successful unlock.
 */
#include "screens/progression/runes/RoomShopController.h"

#include "presentation/ToastController.h"
#include "presentation/sound/AudioSystem.h"
#include "services/saves/ProfileController.h"

FIELDS(RoomShopController, EntityController)

void RoomShopController::Initialize(Done onClose) {
    m_onClose = std::move(onClose);
    Open();
}

void RoomShopController::ShowData(RoomShopView& view) {
    const RoomRenderData::List rooms = m_roomRenderDataFactory->GetPurchasableRooms();
    // An empty offer ends here, before the view is filled, and the caller still gets its onClose.
    if (rooms.empty()) return Shutdown();
    m_subscriptions.Listen(view.onRoomClicked, [this](RoomRenderData& room) {
        if (!m_roomDC->UnlockRoom(room.type)) return;
        m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
        // Saved after the unlock, so that the new rune is part of what is stored.
        m_profileController->Save();
        Shutdown();
    });
    m_subscriptions.Listen(view.onRoomInactiveClicked,
                           [this](RoomRenderData&) { m_toastController->ShowMessage("#TOAST_NO_EXP"); });
    view.SetViewData(rooms);
}

void RoomShopController::Shutdown() {
    // The exchange leaves nullptr behind, which keeps onClose to one call per Initialize.
    if (const Done onClose = std::exchange(m_onClose, nullptr)) onClose();
    ViewOwner::Shutdown();
}
