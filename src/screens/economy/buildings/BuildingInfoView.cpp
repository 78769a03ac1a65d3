/*
 * Hands the building's data to the panel's one tile, together with the resource loader.
 */
#include "screens/economy/buildings/BuildingInfoView.h"

#include "screens/economy/buildings/BuildingTileView.h"

FIELDS(BuildingInfoView, HudView, required(m_tile))

void BuildingInfoView::SetData(std::shared_ptr<BuildingInfoRenderData> data) {
    m_tile->InitWidgets(std::move(data), m_resourceLoader);
}
