#pragma once

#include "core/CampaignType.h"
#include "core/SimulationController.h"
#include "economy/production/ItemProducer.h"
#include "engine/base/OrderedMap.h"

#include <span>

class BuildTreeDomainController;
class CampaignDomainController;
class GameDataDomainController;
class MineDomainController;

// Smelter and crafter of the current camp, and all questions about what can be made from what.
class ItemProductionDomainController {
public:
    void Initialize();
    void Reset();    // fresh producers. What was ever unlocked stays known.

    ItemProducer* GetProducer(ItemProducerType type) const;
    // Bars made in a step are there for the crafter in the same step: the smelter comes first.
    const OrderedMap<ItemProducerType, std::unique_ptr<ItemProducer>>& ItemProducers() const {
        return m_itemProducers;
    }
    std::unique_ptr<ItemProducer> CreateProducer(ItemProducerType type) const;
    void AddProducer(std::unique_ptr<ItemProducer> producer);    // in place of the one of its type

    bool IsItemBeingProducedNow(ItemType type) const;
    bool IsUsedInProduction(ItemType type) const;
    std::vector<ItemType> GetAllTimeUnlockedItems() const;    // of the current campaign
    void UpdateAllTimeUnlockedRecipe(std::span<const ItemType> types);

    // What the current campaign's tables allow, whatever is unlocked or in stock. Chapters count from 0;
    // lists are in the order of the recipes, ores ascending.
    using Ores = std::vector<ItemType>;
    using Memo = OrderedMap<ItemType, bool>;    // answers for one choice of ores, shared between questions
    Ores GetAvailableOreTypesByChapter(int chapterIndex) const;
    bool IsProducible(ItemType type, const Ores& ores, Memo& memo) const;
    std::vector<ItemType> GetProducibleInARow(ItemProducerType producer, const Ores& ores) const;
    std::vector<ItemType> GetProducibleInChapter(ItemProducerType producer, const Ores& ores,
                                                 int chapterIndex, Memo& memo) const;
    std::vector<ItemType> GetProducibleInARowByChapter(ItemProducerType producer, int chapterIndex) const;
    std::vector<ItemType> GetAvailableItemTypesByChapter(int chapterIndex) const;    // ores, bars, items
    std::vector<ItemType> GetProducibleFromItemTypes(std::span<const ItemType> sources) const;
    std::vector<const ItemRecipe*> GetProducibleRecipesFromItemTypes(std::span<const ItemType> sources) const;
    std::vector<ItemType> GetAvailableItemTypesByOreAvailability(int chapterIndex) const;
    int GetFirstChapterForItem(ItemType type, int maxSearchRange) const;    // -999: in none of them

    Event<ItemProducerType> onSlotAdded;
    Event<ItemProducerType, ItemType> onProductionAdded, onProductionStarted;
    Event<ItemProducerType, ItemType, int> onProductionFinish;

private:
    void HandleRecipeUnlocked(ItemType type);
    const std::vector<ItemRecipe>& Recipes() const;

    Services& m_services = Services::Current();
    Injected<CampaignTables> m_tables;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<MineDomainController> m_mineDC;
    Injected<SimulationController> m_simulationController;
    Injected<BuildTreeDomainController> m_skillTreeDC;
    Injected<CampaignDomainController> m_campaignDC;

    OrderedMap<CampaignType, std::vector<ItemType>> m_allTimeUnlockedItems;
    OrderedMap<ItemProducerType, std::unique_ptr<ItemProducer>> m_itemProducers;
    SimulationListener m_simulationListener;
    OrderedMap<ItemProducerType, Subscriptions> m_subscriptions;    // to each producer
};
