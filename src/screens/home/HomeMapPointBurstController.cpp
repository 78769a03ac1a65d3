/*
 * Turns deliveries, finished production and orb contents into point bursts at the place on the map
 * they belong to. Cargo and orb bursts appear as soon as their event arrives. Production is first
 * gathered in m_productionQueue, from which a repeating routine takes one entry at a time, so many
 * items finished together don't burst over one building at once.
 */
#include "screens/home/HomeMapPointBurstController.h"

#include "core/CoroutineController.h"
#include "core/Random.h"
#include "data/ItemCollection.h"
#include "economy/mines/OreOrbDomainController.h"
#include "engine/base/FindBy.h"
#include "presentation/ViewEventController.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeContext.h"

using BurstType = PointBurst::PointBurstType;

HomeMapPointBurstController::HomeMapPointBurstController(HomeContext& context) : m_homeContext(context) {
    m_subscriptions.Listen(
        m_viewEventController->OnShipUnloaded,
        [this](int mineId, const ItemCollection& cargo) { HandleShipUnloaded(mineId, cargo); });
    m_subscriptions.Listen(m_viewEventController->OnProductionFinished,
                           [this](ItemProducerType producer, ItemType item, int count) {
                               HandleProductionFinished(producer, item, count);
                           });
    m_subscriptions.Listen(m_oreOrbDC->onOrbPicked, [this](ItemType item, const BigAmount& quantity) {
        // An undefined item has nothing to show, so no burst is made for it.
        if (item == ItemType::Undefined) return;
        m_homeContext.Map->SpawnPointBurst({MapObjectType::OreOrb, 0},
                                           m_renderDataFactory->Create(BurstType::OREORB, item, quantity));
    });
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { ShowNextProduction(); }, 1));
}

void HomeMapPointBurstController::HandleShipUnloaded(int mineId, const ItemCollection& cargo) {
    // One burst per kind of item. An amount below one, such as 0.5, shows nothing and isn't
    // carried over to the next delivery.
    for (const Item& item : cargo)
        if (item.quantity >= 1)
            m_homeContext.Map->SpawnPointBurst(
                {MapObjectType::Mine, mineId},
                m_renderDataFactory->Create(BurstType::BASE, item.Type(), item.quantity));
}

void HomeMapPointBurstController::HandleProductionFinished(ItemProducerType producerType, ItemType itemType,
                                                           int count) {
    // Entries are merged by item alone, and the first producer stays. If 2 and then 3 of an item
    // finish before its turn, one burst shows 5.
    if (auto* waiting = FindBy(m_productionQueue, itemType, &ProductionQueueEntry::itemType))
        waiting->count += static_cast<float>(count);
    else
        m_productionQueue.push_back({producerType, itemType, static_cast<float>(count)});
}

void HomeMapPointBurstController::ShowNextProduction() {
    if (m_productionQueue.empty()) return;
    // A random entry, not the oldest: the order of finishing isn't kept. The empty check above
    // guarantees that there is one to choose.
    const auto chosen =
        m_productionQueue.begin() + m_random->Next(static_cast<int>(m_productionQueue.size()));
    // Copied before the erase, which invalidates the iterator.
    const ProductionQueueEntry entry = *chosen;
    m_productionQueue.erase(chosen);
    const MapObjectType place = entry.producerType == ItemProducerType::Refinery ? MapObjectType::Refinery
                                                                                 : MapObjectType::Constructor;
    m_homeContext.Map->SpawnPointBurst(
        {place, 0}, m_renderDataFactory->Create(BurstType::PRODUCTION, entry.itemType, entry.count));
}
