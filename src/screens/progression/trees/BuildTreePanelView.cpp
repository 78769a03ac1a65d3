#include "screens/progression/trees/BuildTreePanelView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/trees/SkillRenderData.h"

FIELDS(BuildTreePanelView, SkillTreeView, required(m_prestigeButton), required(m_prestigeRewardContainer),
       required(m_prestigeRewardLabel))

namespace {
// What can be paid now, then what is nearest to the root.
bool ComesBefore(const SkillRenderData& one, const SkillRenderData& other) {
    const bool isPayable = one.hasResourcesFunc();
    if (isPayable != other.hasResourcesFunc()) return isPayable;
    return one.parentsCount < other.parentsCount;
}
}    // namespace

void BuildTreePanelView::WireWidgets() {
    SkillTreeView::WireWidgets();
    const auto tell = Tell(onPrestigeClicked);
    ReSetButtonCallback(m_prestigeButton, tell, tell);
}

void BuildTreePanelView::Initialize(const Records& skills) {
    SkillTreeView::Initialize(skills);
    if (HasSelection()) return;    // the player goes on with that one
    const SkillRenderData* next = nullptr;
    for (const auto& skill : skills)
        if (skill->state == SkillState::ReadyToUnlock && (!next || ComesBefore(*skill, *next)))
            next = skill.get();
    if (next) ScrollTo(next->index);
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
