#pragma once

#include "core/StatTarget.h"
#include "data/UpgradeableVector.h"
#include "data/definitions/ItemProducerDefinition.h"
#include "economy/production/ProductionProcess.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

class CampaignTables;
class InventoryDomainController;
class Json;
class Random;
class StatModifierDomainController;

// The smelter or the crafter: its recipes, its slots and what they work on.
class ItemProducer : public StatTargetOf<ItemProducer> {
public:
    using Slots = std::vector<std::unique_ptr<ProductionProcess>>;    // none: an empty slot

    // With one slot, and every recipe that costs nothing.
    explicit ItemProducer(const ItemProducerDefinition& definition);

    ItemProducerType Type() const { return m_type; }
    const Slots& GetSlots() const { return m_slots; }
    const std::vector<ItemType>& UnlockedRecipes() const { return m_unlockedRecipes; }
    int64_t ItemsProduced() const { return m_itemsProduced; }

    int SlotUpgradeLevel() const { return m_slotUpgrades.Level(); }
    bool IsNewSlotAvailable() const { return !m_slotUpgrades.IsMaxLevel(); }
    BigAmount SlotUnlockPrice() const;    // Coins
    bool AddSlot();                       // false without enough Coins or when all slots are there

    const ItemRecipe* GetItemRecipe(ItemType type) const;    // none, and a log line, if it can't make it
    std::vector<const ItemRecipe*> GetAllRecipes() const;    // of the current campaign
    bool UnlockRecepie(ItemType type);                       // false without enough Coins
    bool IsItemRecipeUnlocked(ItemType type) const;
    float GetProductionDuration(ItemType type) const;    // real seconds
    // What one craft takes now: at least one of each material.
    void FillRequiredMaterials(const ItemRecipe& recipe, ItemMap& result) const;

    // Sets a slot to work on a recipe. What it worked on before is given back.
    void CreatePocess(ItemType type, int slotIndex);
    void DestroyProcess(int slotIndex);    // empties the slot and gives back its materials
    const ProductionProcess* ProcessAt(int slotIndex) const;    // none in an empty slot
    bool IsSlotEmpty(int slotIndex) const { return !ProcessAt(slotIndex); }
    ItemType GetSlotProcessItemType(int slotIndex) const;    // Undefined for an empty slot
    bool IsItemBeingProducedNow(ItemType type) const;        // by some slot, running or waiting
    bool IsUsedInProduction(ItemType type) const;            // as a material
    std::vector<const ProductionProcess*> GetItemProductionProcess(ItemType type) const;

    void Update(float deltaTime);

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);    // into a fresh one

    Event<ItemType> onRecipeUnlocked;
    Event<ItemProducerType> onSlotAdded;
    Event<ItemProducerType, ItemType> onProductionAdded;          // assigned to a slot
    Event<ItemProducerType, ItemType> onProductionStarted;        // its materials are taken
    Event<ItemProducerType, ItemType, int> onProductionFinish;    // so many are in the stock

    std::string_view ClassName() const { return "ItemProducer"; }

private:
    friend class ProductionProcess;
    void HandleProductionStarted(const ItemRecipe& recipe);
    void HandleProductionComplete(const ItemRecipe& recipe, int count);

    const ItemRecipe* FindRecipe(ItemType type) const;    // silent

    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModifierDC;
    Injected<Random> m_random;

    ItemProducerType m_type;
    UpgradeableVector<int, BigAmount> m_slotUpgrades;
    std::vector<ItemType> m_unlockedRecipes;    // in the order of unlocking
    Slots m_slots;
    int64_t m_itemsProduced = 0;    // doubled ones count twice
    ItemMap m_requiredMaterials;    // scratch: a step allocates nothing
};
