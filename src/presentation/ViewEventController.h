#pragma once

#include "data/ItemCollection.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <optional>

class EventNotifierSystem;
class InventoryDomainController;
class ItemProductionDomainController;
class MineDomainController;
class SimulationController;
class StatModifierDomainController;
enum class ItemProducerType;

// The camp's news for screens: however often something happens in a frame, it is told once, at the frame's
// end. What happens in a replay of time away isn't told at all, but for the bonuses that it leaves.
class ViewEventController {
public:
    void Initialize();

    Event<> OnWalletUpdated;
    // Prices, rates, durations and rewards may be others now: a boost has ended, the market has changed.
    // Whoever shows one shows it anew.
    Event<> OnStatModifiersUpdated;
    Event<int, const ItemCollection&> OnShipUnloaded;    // the last one of the frame: its mine and cargo
    // Items of the last kind of the frame.
    Event<ItemProducerType, ItemType, int> OnProductionFinished;

private:
    void Subscribe();
    void TellNews();
    void HandleProductionFinished(ItemProducerType producer, ItemType item, int count);

    Injected<EventNotifierSystem> m_monoEvents;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemCollection::Factory> m_itemDictionaryFactory;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<MineDomainController> m_mineDC;
    Injected<SimulationController> m_simulationController;
    Injected<StatModifierDomainController> m_statModifierDC;

    bool m_walletDirty = false;
    bool m_statModifiersDirty = false;
    bool m_shipUnloadedDirty = false;
    int m_mineId = 0;
    std::optional<ItemCollection> m_unloadedItems;
    struct Craft {
        ItemProducerType producer;
        ItemType item;
        int count;
    };
    std::optional<Craft> m_craft;

    Subscriptions m_domain, m_subscriptions;
};
