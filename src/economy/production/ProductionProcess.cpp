/*
 * Carries one crafting slot through a step of time. Update first ends the craft in progress, then
 * settles as many whole crafts as time and stock allow, and last begins one with the time left
 * over. Materials leave the inventory when a craft begins or is settled in bulk, and the producer
 * is told of starts and completions.
 */
#include "economy/production/ProductionProcess.h"

#include "data/InventoryDomainController.h"
#include "economy/production/ItemProducer.h"

#include <algorithm>
#include <cmath>

namespace {
// Small enough for a float to hold every whole number up to it exactly, and for the cast to int.
constexpr float kMostCraftsAStep = 999999;
}

ProductionProcess::ProductionProcess(const ItemRecipe& recipe, ItemProducer& producer)
    : m_itemRecipe(&recipe), m_producer(&producer) {}

ProductionProcess::ProductionProcess(const ItemRecipe& recipe, ItemProducer& producer, float elapsedTime)
    : m_itemRecipe(&recipe), m_producer(&producer), m_elapsedTime(elapsedTime), m_craftingInProgress(true) {}

void ProductionProcess::Update(float delta, float speed, InventoryDomainController& inventory,
                               const ItemMap& required) {
    m_speedMultiplier = speed;
    int completed = 0;
    if (m_craftingInProgress) {
        const float elapsed = m_elapsedTime + delta * speed;
        if (!(elapsed > BaseCraftTime())) {    // not even at exactly its time
            m_elapsedTime = elapsed;
            return;
        }
        m_craftingInProgress = false;
        completed = 1;
        // Only the real time the craft still needed is used up. With a base time of 10, 8 done,
        // speed 2 and a delta of 3, it takes 1 second and leaves 2, which become a progress of 4
        // in the next craft.
        delta -= (BaseCraftTime() - m_elapsedTime) / speed;
        m_elapsedTime = 0;
    }

    // Whole crafts that fit into the rest of the step are settled at once and never announced as begun.
    if (const int count = CountItemsCanBeProduced(delta, inventory, required); count > 0) {
        for (const auto& [type, amount] : required)
            inventory.RemoveItem(type, amount * static_cast<float>(count), ItemsSpendReason::UNDEFINED);
        delta -= BaseCraftTime() / speed * static_cast<float>(count);
        completed += count;
    }

    // Without the materials the rest of the step is dropped, and the slot idles until a later step
    // finds them.
    if (inventory.Has(required)) {
        inventory.RemoveItems(required, ItemsSpendReason::CRAFT);
        m_elapsedTime = delta * speed;
        m_craftingInProgress = true;
        m_producer->HandleProductionStarted(*m_itemRecipe);
    }
    if (completed > 0) m_producer->HandleProductionComplete(*m_itemRecipe, completed);
}

int ProductionProcess::CountItemsCanBeProduced(float delta, const InventoryDomainController& inventory,
                                               const ItemMap& required) const {
    // Whole numbers as floats: a stock of billions divided by one fits into no int.
    float count = std::min(std::floor(delta / TotalTime()), kMostCraftsAStep);
    if (!(count >= 1)) return 0;
    // The scarcest material decides: 7 in stock at 2 each allow 3 crafts, 20 at 5 each allow 4, so
    // the count is at most 3.
    for (const auto& [type, amount] : required)
        count = std::min(count, std::floor(inventory.GetItemQuantity(type) / amount));
    return static_cast<int>(count);
}
