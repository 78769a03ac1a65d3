#pragma once

#include "screens/progression/trees/SkillTreeView.h"

// The plans of the camp, in the lower half of the home screen.
class BuildTreePanelView : public SkillTreeView {
public:
    void SetPrestigeButton(bool firstTime, bool unlocked, int64_t prestigePoints);
    Event<> onPrestigeClicked;

protected:
    void WireWidgets() override;
    std::string ViewHandle() const override { return "BuildTree"; }
    AudioEvent ViewOpenEvent() const override { return AudioEvent::UI_SKILLTREE_OPENED; }

private:
    BaseButton* m_prestigeButton = nullptr;
    Object* m_prestigeRewardContainer = nullptr;
    UILocalizedText* m_prestigeRewardLabel = nullptr;

    HAS_FIELDS(BuildTreePanelView);
};
