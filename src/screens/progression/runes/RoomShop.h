#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/runes/RoomRenderData.h"

class ProfileController;
class RoomTileView;
class ToastController;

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

// Offers the next runes, of which one is carved.
class RoomShopController : public ViewOwner<RoomShopView> {
public:
    void Initialize(Done onClose);
    void Shutdown() override;

private:
    void ShowData(RoomShopView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<ProfileController> m_profileController;
    Injected<RoomDomainController> m_roomDC;
    Injected<RoomRenderData::Factory> m_roomRenderDataFactory;
    Injected<ToastController> m_toastController;
    Done m_onClose;    // also if nothing was bought

    HAS_FIELDS(RoomShopController);
};
