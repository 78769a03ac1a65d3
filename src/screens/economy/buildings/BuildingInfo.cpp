/*
 * Opens the panel of one building and passes its data on to the single tile that shows it.
 */
#include "screens/economy/buildings/BuildingInfo.h"

#include "screens/economy/buildings/BuildingTileView.h"

FIELDS(BuildingInfoView, HudView, required(m_tile))
FIELDS(BuildingInfoController, EntityController)

void BuildingInfoView::SetData(std::shared_ptr<BuildingInfoRenderData> data) {
    m_tile->InitWidgets(std::move(data), m_resourceLoader);
}

void BuildingInfoController::Initialize(MapObjectID building, Done onViewActive, Done onShutdown) {
    // Must come before Open, because ShowData builds its data from this ID.
    m_building = building;
    Open(std::move(onViewActive), std::move(onShutdown));
}
