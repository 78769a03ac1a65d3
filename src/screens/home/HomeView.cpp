/*
 * Turns taps on the home screen's buttons into events and puts ready-made display data on those
 * buttons; whether something should be visible is decided by the caller. Find is the hub:
 * WireWidgets and SetButtons both walk the HomeButton values and ask it which widget stands for
 * each. The ad button and the two boost buttons lie outside that enum and have setters and events
 * of their own. ShowHomeView brings the view without its button panels, so ShowButtons has to
 * follow it.
 */
#include "screens/home/HomeView.h"

#include "presentation/widgets/BaseButton.h"
#include "screens/home/AdBoostButtonComponent.h"
#include "screens/home/HomeButtonsRenderData.h"
#include "screens/home/HomeNewsButtons.h"

FIELDS(HomeView, HudView, required(m_settingsButton), required(m_chatButton), required(m_rateUsButton),
       required(m_roverButton), required(m_runesButton), required(m_resetButton), required(m_managersButton),
       required(m_shopButton), required(m_seasonWidget), required(m_eventWidget),
       required(m_tournamentWidget), required(m_noInternetPlate), required(m_buttonPanels),
       required(m_buttonsAnimation), required(m_adButton), required(m_adButtonPlayIcon),
       required(m_mineBoostButton), required(m_craftBoostButton))

void HomeView::WireWidgets() {
    HudView::WireWidgets();
    // Walks the whole enum, so a new HomeButton value needs its own case in Find; without one it
    // would end at the shop button and put its callback there.
    for (size_t i = 0; i < EnumCount<HomeButton>(); ++i) {
        const auto button = static_cast<HomeButton>(i);
        ReSetButtonCallback(Find(button).button, Tell(onButtonClicked, button));
    }
    ReSetButtonCallback(m_adButton, Tell(onAdRewardClicked));
    ReSetButtonCallback(m_mineBoostButton->BoostButton(), Tell(onMineBoostClicked));
    ReSetButtonCallback(m_craftBoostButton->BoostButton(), Tell(onCraftBoostClicked));
}

HomeView::Entrance HomeView::Find(HomeButton button) const {
    const auto plain = [](BaseButton* found) { return Entrance{found, &found->GetObject()}; };
    // Season, event and tournament have their button inside a larger widget, so the place is the
    // whole widget; hiding the button alone would leave its timer and labels standing.
    const auto widget = [](const auto* found) { return Entrance{&found->OpenButton(), &found->GetObject()}; };
    switch (button) {
        case HomeButton::Settings:
            return plain(m_settingsButton);
        case HomeButton::Chat:
            return plain(m_chatButton);
        case HomeButton::RateUs:
            return plain(m_rateUsButton);
        case HomeButton::Season:
            return widget(m_seasonWidget);
        case HomeButton::Event:
            return widget(m_eventWidget);
        case HomeButton::Tournament:
            return widget(m_tournamentWidget);
        case HomeButton::Rover:
            return plain(m_roverButton);
        case HomeButton::Runes:
            return plain(m_runesButton);
        case HomeButton::Reset:
            return plain(m_resetButton);
        case HomeButton::Managers:
            return plain(m_managersButton);
        // Leaves the switch for the return below it, so that the function ends in a return
        // whatever value comes in.
        case HomeButton::Shop:
            break;
    }
    return plain(m_shopButton);
}

void HomeView::SetButtons(const HomeButtonsRenderData& data) {
    m_noInternetPlate->SetActive(data.isOffline);
    // The index doubles as the HomeButton value, so states must keep the order of the enum.
    for (size_t i = 0; i < data.states.size(); ++i) {
        const Entrance entrance = Find(static_cast<HomeButton>(i));
        entrance.place->SetActive(data.states[i].isVisible);
        entrance.button->SetNotification(data.states[i].hasNews);
    }
    // A hidden widget is not updated; it keeps its old content until a later call finds it
    // visible.
    if (data[HomeButton::Season].isVisible) m_seasonWidget->UpdateComponent(data.season);
    if (data[HomeButton::Event].isVisible) m_eventWidget->UpdateComponent(data.event);
    if (data[HomeButton::Tournament].isVisible) m_tournamentWidget->UpdateComponent(data.tournament);
}

void HomeView::ShowHomeView(Done onComplete) {
    m_buttonsAnimation.Rewind();
    for (Object* panel : m_buttonPanels) panel->SetActive(false);
    SetViewActive(true, std::move(onComplete));
}

void HomeView::ShowButtons() {
    for (Object* panel : m_buttonPanels) panel->SetActive(true);
    m_buttonsAnimation.Play(true);
}

void HomeView::HideButtons() {
    // The panels go off only in the animation's callback; switched off before it, they would
    // vanish without being animated.
    m_buttonsAnimation.Play(false, [this] {
        for (Object* panel : m_buttonPanels) panel->SetActive(false);
    });
}

void HomeView::SetAdButtonActive(bool isVisible, bool isFree) {
    m_adButton->GetObject().SetActive(isVisible);
    // Without ads the play icon goes and the notification mark comes, so the two are never set to
    // show together.
    m_adButtonPlayIcon->SetActive(!isFree);
    m_adButton->SetNotification(isFree);
}

void HomeView::SetMineBoostState(const BoostState& state) {
    m_mineBoostButton->GetObject().SetActive(state.isVisible);
    m_mineBoostButton->Initialize(state.isActive, state.hoursLeft, state.isForever);
}

void HomeView::SetCraftBoostState(const BoostState& state, int image) {
    m_craftBoostButton->GetObject().SetActive(state.isVisible);
    m_craftBoostButton->SetImage(image);
    m_craftBoostButton->Initialize(state.isActive, state.hoursLeft, state.isForever);
}
