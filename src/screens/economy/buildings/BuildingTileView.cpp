/*
 * Fills a tile with a building's name, description and stats. The name label and the permanent
 * mark are optional, so a layout may leave them out, and both are checked before use.
 */
#include "screens/economy/buildings/BuildingTileView.h"

#include "presentation/widgets/PropertyValuesArray.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/buildings/BuildingInfoRenderData.h"

FIELDS(BuildingTileView, BaseTileView, optional(m_nameLabel), required(m_descriptionLabel),
       required(m_statsArea), optional(m_permanentMark))

void BuildingTileView::Show(const BuildingInfoRenderData& data) {
    if (m_nameLabel) m_nameLabel->SetText(data.nameKey);
    m_descriptionLabel->SetText(data.descriptionKey);
    // Without stats the whole area goes, so no empty frame stays behind.
    m_statsArea->GetObject().SetActive(!data.stats.empty());
    m_statsArea->Initialize(data.stats, data.values);
    if (m_permanentMark) m_permanentMark->SetActive(data.permanent);
}
