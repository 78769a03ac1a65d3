#pragma once

#include "screens/progression/skillTree/SkillTreeView.h"

// The traditions of the tribe, on a screen of their own before the altar.
class PermanentTreePanelView : public SkillTreeView {
public:
    int DefaultDepth() const override { return 0; }
    void LoadRequiredAssets(Done onLoaded) override;
    void SetSkillTokensLabel(const BigAmount& count);

protected:
    std::string ViewHandle() const override { return "PermanentTree"; }
    AudioEvent ViewOpenEvent() const override { return AudioEvent::UI_PERMANENTSKILLTREE_OPENED; }

private:
    UILocalizedText* m_perkTokenCountLabel = nullptr;

    HAS_FIELDS(PermanentTreePanelView);
};
