#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"

#include <vector>

class BuildingsDomainController;

// What there is to say about a building that can be bought: on its own panel, in the shop, in an offer.
struct BuildingInfoRenderData : TileRenderData {
    MapObjectType mapObjectType = MapObjectType::Ground;
    std::string nameKey, shortDescriptionKey, descriptionKey;
    std::vector<std::string> stats, values;    // what it improves, and by how much
    bool permanent = false;

    class Factory;
};

class BuildingInfoRenderData::Factory {
public:
    std::shared_ptr<BuildingInfoRenderData> Create(MapObjectID building) const;

private:
    Injected<BuildingsDomainController> m_buildingsDC;
};
