/*
 * Links a rune view, be it panel or popup, to the game. ShowRooms subscribes to the view's events
 * and then fills it for the first time. Upgrades, the shop and changed stat modifiers lead back to
 * the same refresh, which creates all render data anew.
 */
#include "screens/progression/runes/RoomController.h"

#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/newCamp/PrestigeController.h"
#include "screens/progression/runes/RoomCollectionController.h"
#include "screens/progression/runes/RoomShop.h"

FIELDS(RoomController, EntityController)
FIELDS(RoomPanelController, RoomController)
FIELDS(RoomPopupController, RoomController)

void RoomController::ShowRooms(IRoomView& view) {
    const auto refresh = [this, &view] { view.SetViewData(m_roomViewRenderDataFactory->Create()); };
    m_subscriptions.Listen(view.onRoomClicked, [this, &view, refresh](RoomType room, bool isSingle) {
        // A refused upgrade ends here, without sound, refresh or punch.
        if (!m_roomDC->UpgradeRoom(room)) return;
        // Repeats from a held button arrive with false and skip this sound.
        if (isSingle) m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
        refresh();
        // Comes after the refresh, which may have replaced the tiles, so the punch meets the one
        // now on show.
        view.PunchStone(room);
    });
    m_subscriptions.Listen(view.onRoomInactiveClicked,
                           [this] { m_toastController->ShowMessage("#TOAST_NO_EXP"); });
    m_subscriptions.Listen(view.onBuyButtonClicked, [this, refresh] {
        // The shop gets the refresh as its callback, so the runes here can be shown afresh.
        m_entityControllerFactory->Create<RoomShopController>()->Initialize(WhileHere(refresh));
    });
    m_subscriptions.Listen(view.onCollectionButtonClicked, [this] {
        m_entityControllerFactory->Create<RoomCollectionController>()->Initialize();
    });
    m_subscriptions.Listen(view.onSellButtonClicked,
                           [this] { m_entityControllerFactory->Create<PrestigeController>()->Initialize(); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, refresh);
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    refresh();
}

static const DeveloperCommand kOpenRunes("open Runes", "the popup", OpenScreen<RoomPopupController>);
