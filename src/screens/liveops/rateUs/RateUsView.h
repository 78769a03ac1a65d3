#pragma once

#include "presentation/PopupView.h"

class CoroutineController;
class Graphic;
class UIAnimation;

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
