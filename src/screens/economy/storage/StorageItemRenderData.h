#pragma once

#include "data/Item.h"
#include "screens/economy/production/RecipeRenderData.h"

class ItemProducer;
class MarketDomainController;
class MineDomainController;

// One good of the camp. Stock and progress are asked anew whenever they are drawn, the rest is as it was when
// the panel opened.
struct StorageItemRenderData : TileRenderData {
    std::string labelString;    // text key of its name
    BigAmount sellPrice;        // of one
    ItemType itemType = ItemType::Undefined;
    ItemTier itemTier = ItemTier::Undefined;
    ItemProducerType producer = ItemProducerType::Undefined;
    std::function<float()> quantityFunc;
    float miningRate = 0;    // a second, from all mines
    bool autoSell = false;
    bool beingMinedNow = false;
    bool isMaterialNow = false;    // something takes it
    bool hasMarketBonus = false, hasNextMarketBonus = false;
    float marketBonus = 1, nextMarketBonus = 1;    // factors of its price

    std::shared_ptr<RecipeRenderData> recipe;    // none of ore
    int productionSlotCount = 0;                 // that make it now
    std::function<bool()> anyProcessInProgressFunc;
    // Of the slot that is done first, like the next. Empty while they all stand still.
    std::function<std::string()> productionTimeLeftFunc;
    std::function<float()> productionElapsedTimePercentageFunc;

    bool Producible() const { return recipe != nullptr; }
    bool IsUnlocked() const { return !recipe || recipe->unlocked; }

    class Factory;
};

class StorageItemRenderData::Factory {
public:
    std::shared_ptr<StorageItemRenderData> Create(
        const ItemDefinition& item, const RecipeRenderData::Factory::ItemTypes* available) const;

private:
    void AddProduction(StorageItemRenderData& data, const ItemProducer& producer) const;

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Item::Info> m_itemInfo;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<MarketDomainController> m_marketDC;
    Injected<MineDomainController> m_mineDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RecipeRenderData::Factory> m_recipeRenderDataFactory;
};
