/*
 * Adds to the shared skill tree screen what the tree paid in skill tokens needs: a scene requested
 * beforehand and a label with the token count. The controller reads the count from the inventory
 * and hands it to the view.
 */
#include "screens/progression/trees/PermanentTree.h"

#include "data/InventoryDomainController.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(PermanentTreePanelView, SkillTreeView, required(m_perkTokenCountLabel))
FIELDS(PermanentTreeController, SkillTreeController)
FIELDS(PermanentTreeActivity, Activity)

void PermanentTreePanelView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.relicScene"}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true,
        false);
}

void PermanentTreePanelView::SetSkillTokensLabel(const BigAmount& count) {
    m_perkTokenCountLabel->SetText(count.ToText());
}

// Runs when the tree is first shown, after a successful purchase and when stat modifiers change,
// so the label follows spending.
void PermanentTreeController::UpdateAdditionalViewData() {
    m_view->SetSkillTokensLabel(m_inventoryDC->GetCurrencyQuantity(CurrencyType::SkillToken));
}

static const DeveloperCommand kOpenPermanentTree("open PermanentTree", "the traditions",
                                                 OpenScreen<PermanentTreeActivity>);
