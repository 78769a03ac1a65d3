#pragma once

#include "presentation/HudView.h"

// What always stands before the map: the currencies at the top.
class HomeView : public HudView {
public:
    void ShowHomeView(Done onComplete);    // still without its buttons
    void ShowButtons();
    void HideButtons();

private:
    std::vector<Object*> m_buttonPanels;
    UIAnimationGroup m_buttonsAnimation;

    HAS_FIELDS(HomeView);
};
