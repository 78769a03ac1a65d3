#pragma once

#include "presentation/HudView.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/buildings/BuildingInfoRenderData.h"

class BuildingTileView;

// The panel of a building that stands for good.
class BuildingInfoView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void SetData(std::shared_ptr<BuildingInfoRenderData> data);

private:
    BuildingTileView* m_tile = nullptr;

    HAS_FIELDS(BuildingInfoView);
};

// What a bought building does for the camp.
class BuildingInfoController : public PanelOwner<BuildingInfoView> {
public:
    void Initialize(MapObjectID building, Done onViewActive, Done onShutdown);

private:
    void ShowData(BuildingInfoView& view) override { view.SetData(m_renderDataFactory->Create(m_building)); }

    Injected<BuildingInfoRenderData::Factory> m_renderDataFactory;
    MapObjectID m_building;

    HAS_FIELDS(BuildingInfoController);
};
