/*
 * Opens the info panel of one building: Initialize picks the building, and ShowData has the
 * factory build its data for the view.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/buildings/BuildingInfoView.h"

// What a bought building does for the camp.
class BuildingInfoController : public PanelOwner<BuildingInfoView> {
public:
    void Initialize(MapObjectID building, Done onViewActive, Done onShutdown);

private:
    // Looks the building up anew at each call, so nothing is cached here.
    void ShowData(BuildingInfoView& view) override { view.SetData(m_renderDataFactory->Create(m_building)); }

    Injected<BuildingInfoRenderData::Factory> m_renderDataFactory;
    MapObjectID m_building;

    HAS_FIELDS(BuildingInfoController);
};
