#pragma once

#include "core/ItemType.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "scene/map/PointBurst.h"

#include <vector>

class CoroutineController;
class ItemCollection;
class OreOrbDomainController;
class Random;
class ViewEventController;
struct HomeContext;

// Lets numbers rise over the map: what a porter has brought, what was smelted and crafted, what the orb held.
class HomeMapPointBurstController {
public:
    explicit HomeMapPointBurstController(HomeContext& context);

private:
    struct ProductionQueueEntry {
        ItemProducerType producerType;
        ItemType itemType;
        float count;
    };

    void HandleShipUnloaded(int mineId, const ItemCollection& cargo);
    void HandleProductionFinished(ItemProducerType producerType, ItemType itemType, int count);
    void ShowNextProduction();

    HomeContext& m_homeContext;
    Injected<CoroutineController> m_coroutineController;
    Injected<OreOrbDomainController> m_oreOrbDC;
    Injected<PointBurstRenderData::Factory> m_renderDataFactory;
    Injected<Random> m_random;
    Injected<ViewEventController> m_viewEventController;
    std::vector<ProductionQueueEntry> m_productionQueue;    // one a kind; one is shown each second
    Subscriptions m_subscriptions;
};
