/*
 * Copies the definition of a building into shared data that tiles can show.
 */
#include "screens/economy/buildings/BuildingInfoRenderData.h"

#include "economy/camp/BuildingsDomainController.h"

std::shared_ptr<BuildingInfoRenderData> BuildingInfoRenderData::Factory::Create(MapObjectID building) const {
    const auto data = std::make_shared<BuildingInfoRenderData>();
    data->mapObjectType = building.type;
    const BuildingDefinition* definition = m_buildingsDC->GetDefinition(building);
    // A building without a definition still gives an object, with just its type set, so callers
    // needn't check for null.
    if (!definition) return data;
    data->imageKey = definition->imageKey;
    data->nameKey = definition->nameKey;
    data->shortDescriptionKey = definition->shortDescriptionKey;
    data->descriptionKey = definition->descriptionKey;
    // Both lists grow together: the value at index i belongs to the stat at index i.
    for (const auto& [stat, value] : definition->statValuePairs) {
        data->stats.push_back(stat);
        data->values.push_back(value);
    }
    data->permanent = definition->permanent;
    return data;
}
