#pragma once

#include "presentation/HudView.h"

class AdBoostButtonComponent;

// What always stands before the map: the currencies at the top, and buttons round it.
class HomeView : public HudView {
public:
    void ShowHomeView(Done onComplete);    // still without its buttons
    void ShowButtons();
    void HideButtons();

    // Ads: a gift now and then, and hours of better work.
    struct BoostState {
        bool isVisible = false, isActive = false, isForever = false;
        std::function<int()> hoursLeft;
    };
    void SetAdButtonActive(bool isVisible, bool isFree);
    void SetMineBoostState(const BoostState& state);
    void SetCraftBoostState(const BoostState& state, int image);

    Event<> onAdRewardClicked;
    Event<> onMineBoostClicked;
    Event<> onCraftBoostClicked;

protected:
    void WireWidgets() override;

private:
    std::vector<Object*> m_buttonPanels;
    UIAnimationGroup m_buttonsAnimation;
    BaseButton* m_adButton = nullptr;
    Object* m_adButtonPlayIcon = nullptr;
    AdBoostButtonComponent* m_mineBoostButton = nullptr;
    AdBoostButtonComponent* m_craftBoostButton = nullptr;

    HAS_FIELDS(HomeView);
};
