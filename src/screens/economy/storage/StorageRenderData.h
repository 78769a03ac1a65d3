#pragma once

#include "screens/economy/storage/StorageItemRenderData.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class FeatureLockController;
class MapModifierController;

// All that the storage panel shows.
struct StorageRenderData {
    using Items = std::vector<std::shared_ptr<StorageItemRenderData>>;

    Items itemsData;    // whatever the current chapter can have, as the tables list it
    Items marketItemsData, nextMarketItemsData;    // those with another price than always
    OrderedMap<float, float> marketChances;        // of each factor, 0 to 1
    bool refineryUnlocked = false, crafterUnlocked = false, marketUnlocked = false;
    std::function<std::string()> marketTimerResetTime;
    bool hideToggles = false;    // of a campaign that has nothing but ore
    bool isMarketInsightEnabled = false;
    bool isMarketAcceleratorEnabled = false;
    bool isMarketAcceleratorAvailable = false;    // now

    class Factory;
};

class StorageRenderData::Factory {
public:
    StorageRenderData Create() const;
    std::shared_ptr<StorageItemRenderData> Create(ItemType type) const;
    std::shared_ptr<Manager20RenderData> CreateManager(const StorageItemRenderData& item) const;    // or none

private:
    Items CreateItems() const;

    Injected<CampaignTables> m_tables;
    Injected<FeatureLockController> m_featureLockController;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
    Injected<MapModifierController> m_mapModifierController;
    Injected<MarketDomainController> m_marketDC;
    Injected<MineDomainController> m_mineDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RecipeRenderData::Factory> m_recipeRenderDataFactory;
    Injected<StorageItemRenderData::Factory> m_itemRenderDataFactory;
};
