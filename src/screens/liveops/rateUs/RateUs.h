#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class CoroutineController;
class Graphic;
class MessageController;
class NativeStore;
class RateUsDomainController;
class ToastController;
class UIAnimation;
class WebPages;

// Five stars to choose from, and what follows from many of them: the way to the store.
class RateUsView : public PopupView {
public:
    void Initialize();             // no star yet
    void SetStars(int lastOne);    // lights them up to this one; counts from 0
    void ShowStorePanel();

    Event<int> starButtonClicked;    // counts from 0
    Event<> dontaskButtonClicked;
    Event<> submitButtonClicked;    // also before there is a star
    Event<> storeButtonClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_starsPanel = nullptr;
    UIAnimation* m_storePanel = nullptr;
    std::vector<BaseButton*> m_starButtons;
    std::vector<Graphic*> m_stars;
    Color m_unlitColor;
    BaseButton* m_dontaskButton = nullptr;
    BaseButton* m_submitButton = nullptr;
    BaseButton* m_storeButton = nullptr;

    Injected<CoroutineController> m_coroutineController;

    HAS_FIELDS(RateUsView);
};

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
