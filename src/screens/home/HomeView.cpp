#include "screens/home/HomeView.h"

#include "presentation/widgets/BaseButton.h"
#include "screens/home/AdBoostButtonComponent.h"

FIELDS(HomeView, HudView, required(m_buttonPanels), required(m_buttonsAnimation), required(m_adButton),
       required(m_adButtonPlayIcon), required(m_mineBoostButton), required(m_craftBoostButton))

void HomeView::WireWidgets() {
    HudView::WireWidgets();
    const auto tells = [this](const Event<>& event) {
        return [this, &event] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise();
        };
    };
    ReSetButtonCallback(m_adButton, tells(onAdRewardClicked));
    ReSetButtonCallback(m_mineBoostButton->BoostButton(), tells(onMineBoostClicked));
    ReSetButtonCallback(m_craftBoostButton->BoostButton(), tells(onCraftBoostClicked));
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
    m_buttonsAnimation.Play(false, [this] {
        for (Object* panel : m_buttonPanels) panel->SetActive(false);
    });
}

void HomeView::SetAdButtonActive(bool isVisible, bool isFree) {
    m_adButton->GetObject().SetActive(isVisible);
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
