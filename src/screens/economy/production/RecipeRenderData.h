#pragma once

#include "core/ItemType.h"
#include "screens/economy/production/RecipeMaterialRenderData.h"

#include <set>
#include <vector>

class CampaignDomainController;
class CampaignTables;
class InventoryDomainController;
class ItemProductionDomainController;
class NumberFormatUtil;
struct ItemRecipe;

// How something is smelted or crafted.
struct RecipeRenderData : TileRenderData {
    ItemType itemType = ItemType::Undefined;
    std::string title;
    std::string productionTime;          // of one
    bool availableInThisArea = false;    // this chapter has all that it takes
    bool unlocked = false;
    std::string unlockPrice;    // Coins
    std::function<bool()> unlockAvailableFunc;
    std::vector<std::shared_ptr<RecipeMaterialRenderData>> materialData;
    int maxMaterialsCount = 0;    // places to show, filled or not

    class Factory;
};

class RecipeRenderData::Factory {
public:
    using ItemTypes = std::set<ItemType>;    // what the current chapter can have

    ItemTypes GetAvailableItems() const;
    // Whoever makes many passes the same items to each.
    std::shared_ptr<RecipeRenderData> Create(ItemType type, bool unlocked,
                                             const ItemTypes* available = nullptr) const;
    std::shared_ptr<RecipeRenderData> Create(const ItemRecipe& recipe, bool unlocked,
                                             const ItemTypes* available = nullptr) const;
    void Populate(RecipeRenderData& data, const ItemRecipe& recipe, bool unlocked,
                  const ItemTypes* available) const;

private:
    bool AvailableInThisArea(const ItemRecipe& recipe, const ItemTypes* available) const;

    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RecipeMaterialRenderData::Factory> m_materialRenderDataFactory;
};
