/*
 * Declares the view of the home screen, which holds widgets and raises events but keeps no game
 * state. A controller pushes data in through the setters and listens to the events; the widgets
 * themselves are filled in as required fields. Showing takes two steps, ShowHomeView and then
 * ShowButtons, so that the buttons can come later than the rest.
 */
#pragma once

#include "presentation/HudView.h"
#include "screens/home/HomeButton.h"

class AdBoostButtonComponent;
class CampaignButtonComponent;
class SeasonButtonComponent;
class TournamentButtonComponent;
struct HomeButtonsRenderData;

// What always stands before the map: the currencies at the top, and buttons round it.
class HomeView : public HudView {
public:
    void ShowHomeView(Done onComplete);    // still without its buttons
    void ShowButtons();
    void HideButtons();
    void SetButtons(const HomeButtonsRenderData& data);

    // Ads: a gift now and then, and hours of better work.
    struct BoostState {
        bool isVisible = false, isActive = false, isForever = false;
        // A function and not a number, so the hours can be worked out when they are asked for;
        // whatever it captures must live as long as the button may call it.
        std::function<int()> hoursLeft;
    };
    void SetAdButtonActive(bool isVisible, bool isFree);
    void SetMineBoostState(const BoostState& state);
    void SetCraftBoostState(const BoostState& state, int image);

    Event<HomeButton> onButtonClicked;
    Event<> onAdRewardClicked;
    Event<> onMineBoostClicked;
    Event<> onCraftBoostClicked;

protected:
    void WireWidgets() override;

private:
    // Taps and notification marks go to the button, while showing and hiding go to the place; for
    // a plain button both are the same object.
    struct Entrance {
        BaseButton* button;
        Object* place;    // with all that belongs to the button
    };
    Entrance Find(HomeButton button) const;

    BaseButton* m_settingsButton = nullptr;
    BaseButton* m_chatButton = nullptr;
    BaseButton* m_rateUsButton = nullptr;
    BaseButton* m_roverButton = nullptr;
    BaseButton* m_runesButton = nullptr;
    BaseButton* m_resetButton = nullptr;
    BaseButton* m_managersButton = nullptr;
    BaseButton* m_shopButton = nullptr;
    SeasonButtonComponent* m_seasonWidget = nullptr;
    CampaignButtonComponent* m_eventWidget = nullptr;
    TournamentButtonComponent* m_tournamentWidget = nullptr;
    Object* m_noInternetPlate = nullptr;
    // Switched on and off together, apart from the visibility that SetButtons gives to each
    // button.
    std::vector<Object*> m_buttonPanels;
    UIAnimationGroup m_buttonsAnimation;
    BaseButton* m_adButton = nullptr;
    Object* m_adButtonPlayIcon = nullptr;
    AdBoostButtonComponent* m_mineBoostButton = nullptr;
    AdBoostButtonComponent* m_craftBoostButton = nullptr;

    HAS_FIELDS(HomeView);
};
