#pragma once

#include "data/ItemRecipe.h"

class InventoryDomainController;
class ItemProducer;

// The work of one slot: the same recipe over and over, as long as the stock holds its materials. Each craft
// takes them when it begins. Progress counts in seconds at speed 1.
class ProductionProcess {
public:
    // Idle until its first step. The recipe and the producer outlive it.
    ProductionProcess(const ItemRecipe& recipe, ItemProducer& producer);
    // In the middle of its work.
    ProductionProcess(const ItemRecipe& recipe, ItemProducer& producer, float elapsedTime);

    const ItemRecipe& GetItemRecipe() const { return *m_itemRecipe; }
    bool ProductionInProgress() const { return m_craftingInProgress; }
    float ElapsedTime() const { return m_elapsedTime; }
    float ElapsedTimePercentage() const { return m_elapsedTime / BaseCraftTime(); }
    float TimeLeft() const {
        return (BaseCraftTime() - m_elapsedTime) / m_speedMultiplier;
    }                                                                          // real seconds
    float TotalTime() const { return BaseCraftTime() / m_speedMultiplier; }    // real seconds
    bool RecipeHasMaterial(ItemType type) const { return m_itemRecipe->materials.Contains(type); }

    // Finishes, repeats and begins crafts as the time and the stock allow. A craft that begins is told before
    // those that ended.
    void Update(float delta, float speed, InventoryDomainController& inventory, const ItemMap& required);

private:
    float BaseCraftTime() const { return static_cast<float>(m_itemRecipe->baseProductionTime); }
    int CountItemsCanBeProduced(float delta, const InventoryDomainController& inventory,
                                const ItemMap& required) const;

    const ItemRecipe* m_itemRecipe;
    ItemProducer* m_producer;
    float m_elapsedTime = 0;
    float m_speedMultiplier = 1;    // of the last step
    bool m_craftingInProgress = false;
};
