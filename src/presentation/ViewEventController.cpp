/*
 * Gathers domain events during a frame as flags and last values, and raises them as its own events
 * in TellNews on late update. Domain subscriptions are dropped while a replay runs and made anew
 * after it; those for stat modifiers and late update stay.
 */
#include "presentation/ViewEventController.h"

#include "core/EventNotifierSystem.h"
#include "core/SimulationController.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"

void ViewEventController::Initialize() {
    m_subscriptions.Listen(m_simulationController->OnFastForwardSimulationStateChanged,
                           [this](bool isReplay) {
                               if (isReplay)
                                   m_domain.Clear();
                               else
                                   Subscribe();
                           });
    m_subscriptions.Listen(m_statModifierDC->OnStatModifiersUpdated, [this] { m_statModifiersDirty = true; });
    m_subscriptions.Listen(m_monoEvents->onLateUpdate, [this] { TellNews(); });
    // Has to exist before Subscribe, because the ship handler copies cargo into it.
    m_unloadedItems = m_itemDictionaryFactory->Create();
    Subscribe();
}

void ViewEventController::Subscribe() {
    // Clearing first keeps a repeated call from adding every listener twice.
    m_domain.Clear();
    m_domain.Listen(m_inventoryDC->OnWalletUpdated, [this] { m_walletDirty = true; });
    m_domain.Listen(m_mineDC->onShipUnloaded, [this](int mineId, const ItemCollection& cargo) {
        m_shipUnloadedDirty = true;
        m_mineId = mineId;
        m_unloadedItems->CopyFrom(cargo);
    });
    m_domain.Listen(m_productionDC->onProductionFinish,
                    [this](ItemProducerType producer, ItemType item, int count) {
                        HandleProductionFinished(producer, item, count);
                    });
}

void ViewEventController::HandleProductionFinished(ItemProducerType producer, ItemType item, int count) {
    // Counts add up only for the same item: 2 and then 3 of one make 5, but 1 of another replaces
    // them. The producer stays that of the first batch.
    if (m_craft && m_craft->item == item)
        m_craft->count += count;
    else
        m_craft = {producer, item, count};
}

// What a listener changes is news of the next frame.
void ViewEventController::TellNews() {
    // Each flag is cleared before its event is raised, so a change made by a listener sets it
    // again and isn't lost.
    if (std::exchange(m_statModifiersDirty, false)) OnStatModifiersUpdated.Raise();
    if (std::exchange(m_walletDirty, false)) OnWalletUpdated.Raise();
    if (std::exchange(m_shipUnloadedDirty, false)) OnShipUnloaded.Raise(m_mineId, *m_unloadedItems);
    if (const std::optional<Craft> craft = std::exchange(m_craft, std::nullopt))
        OnProductionFinished.Raise(craft->producer, craft->item, craft->count);
}
