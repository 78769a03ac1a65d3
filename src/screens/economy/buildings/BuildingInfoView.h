#pragma once

#include "presentation/HudView.h"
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
