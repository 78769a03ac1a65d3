#include "screens/progression/skillTree/PermanentTreePanelView.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(PermanentTreePanelView, SkillTreeView, required(m_perkTokenCountLabel))

void PermanentTreePanelView::LoadRequiredAssets(Done onLoaded) {
    m_resourceLoader.GetResource("env.relicScene",
                                 [onLoaded = std::move(onLoaded)](ResourceHandle&) { onLoaded(); });
}

void PermanentTreePanelView::SetSkillTokensLabel(const BigAmount& count) {
    m_perkTokenCountLabel->SetText(count.ToText());
}
