/*
 * Holds the snapshot that one producer's panel is drawn from, and declares the factory that builds
 * it out of the domain services.
 */
#pragma once

#include "screens/economy/boosts/BoosterWidgetRenderData.h"
#include "screens/economy/production/ItemProductionProcessRenderData.h"

class FeatureLockController;
class MapModifierController;

// All that the smelter's or the workshop's panel shows.
struct ItemProducerRenderData {
    // Undefined until the factory sets it; the view picks its texts and pictures by this value.
    ItemProducerType producerType = ItemProducerType::Undefined;
    bool boosterAvailable = false;
    BoosterWidgetRenderData boosterData;
    // One for each slot, or none: it is free.
    std::vector<std::shared_ptr<ItemProductionProcessRenderData>> productionProcessRenderData;
    // Says only that a further slot is offered; whether the player can pay is worked out apart
    // from this snapshot.
    bool newSlotAvailable = false;

    class Factory;
};

class ItemProducerRenderData::Factory {
public:
    ItemProducerRenderData Create(ItemProducerType type) const;

private:
    Injected<BoosterWidgetRenderData::Factory> m_boosterRenderDataFactory;
    Injected<FeatureLockController> m_featureLockController;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<ItemProductionProcessRenderData::Factory> m_processRenderDataFactory;
    Injected<MapModifierController> m_mapModifierController;
};
