#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/runes/RoomRenderData.h"
#include "screens/progression/runes/RoomShopView.h"

class ProfileController;
class ToastController;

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
