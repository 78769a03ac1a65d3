/*
 * Remembers which building to show, then opens its panel.
 */
#include "screens/economy/buildings/BuildingInfoController.h"

FIELDS(BuildingInfoController, EntityController)

void BuildingInfoController::Initialize(MapObjectID building, Done onViewActive, Done onShutdown) {
    // Set before Open, since ShowData reads it.
    m_building = building;
    Open(std::move(onViewActive), std::move(onShutdown));
}
