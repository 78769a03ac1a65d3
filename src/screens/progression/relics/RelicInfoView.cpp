/*
 * Fills the popup of one relic through its tile and shows the extra line when there is text for
 * it.
 */
#include "screens/progression/relics/RelicInfoView.h"

#include "presentation/widgets/UILocalizedText.h"
#include "screens/progression/relics/RelicTileView.h"

FIELDS(RelicInfoView, PopupView, required(m_relicTileView), required(m_addDataline), required(m_addDataLabel),
       required(m_addDataSpace))

void RelicInfoView::SetViewData(const std::shared_ptr<RelicRenderData>& relic,
                                std::string_view additionalData) {
    m_relicTileView->InitWidgets(relic, m_resourceLoader);
    // An empty text switches off the line, the label and the space alike.
    for (Object* part : {m_addDataline, &m_addDataLabel->GetObject(), m_addDataSpace})
        part->SetActive(!additionalData.empty());
    m_addDataLabel->SetText(additionalData);
}

void RelicInfoView::OnRelease() {
    // The tile is shut down first, while the popup still stands.
    m_relicTileView->Shutdown();
    PopupView::OnRelease();
}
