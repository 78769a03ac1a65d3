#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/rateUs/RateUsView.h"

class MessageController;
class NativeStore;
class RateUsDomainController;
class ToastController;
class WebPages;

// Asks what the player thinks of the game. Who likes it may say so in the store; who doesn't may tell us.
class RateUsController : public ViewOwner<RateUsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RateUsView& view) override;
    void HandleSubmitClicked();

    Injected<MessageController> m_messageController;
    Injected<NativeStore> m_nativeStore;
    Injected<RateUsDomainController> m_rateUsDC;
    Injected<ToastController> m_toastController;
    Injected<WebPages> m_webPages;

    int m_selectedStar = -1;    // counts from 0; -1: none

    HAS_FIELDS(RateUsController);
};
