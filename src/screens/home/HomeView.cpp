#include "screens/home/HomeView.h"

FIELDS(HomeView, HudView, optional(m_buttonPanels), optional(m_buttonsAnimation))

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
