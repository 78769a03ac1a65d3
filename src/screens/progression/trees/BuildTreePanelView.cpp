/*
 * Adds a prestige button to the shared skill tree panel; the view only shows the numbers passed in
 * and reports taps as an event.
 */
#include "screens/progression/trees/BuildTreePanelView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BuildTreePanelView, SkillTreeView, required(m_prestigeButton), required(m_prestigeRewardContainer),
       required(m_prestigeRewardLabel))

void BuildTreePanelView::WireWidgets() {
    SkillTreeView::WireWidgets();
    const auto tell = Tell(onPrestigeClicked);
    // Both callbacks raise the same event, so a tap is reported even while the button is not
    // interactable.
    ReSetButtonCallback(m_prestigeButton, tell, tell);
}

void BuildTreePanelView::SetPrestigeButton(bool firstTime, bool unlocked, int64_t prestigePoints) {
    const bool isUnknown = !unlocked || (prestigePoints == 0 && firstTime);
    const bool isWorthIt = unlocked && prestigePoints > 0;
    m_prestigeButton->SetText(isUnknown ? "??" : "#PRESTIGE");
    m_prestigeButton->SetInteractable(isWorthIt);
    m_prestigeButton->SetGlowing(false);
    m_prestigeRewardContainer->SetActive(isWorthIt);
    m_prestigeRewardLabel->SetText("+" + std::to_string(prestigePoints));
}
