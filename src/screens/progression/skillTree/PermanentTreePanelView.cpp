/*
 * Loads the scene behind the permanent tree and shows the skill token count. LoadRequiredAssets
 * reports through onLoaded when the loader calls back, without looking at the resources it got.
 */
#include "screens/progression/skillTree/PermanentTreePanelView.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(PermanentTreePanelView, SkillTreeView, required(m_perkTokenCountLabel))

void PermanentTreePanelView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.relicScene"}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true,
        false);
}

void PermanentTreePanelView::SetSkillTokensLabel(const BigAmount& count) {
    m_perkTokenCountLabel->SetText(count.ToText());
}
