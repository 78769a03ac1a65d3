#pragma once

#include "screens/economy/production/RecipeRenderData.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class ItemProducer;
class LocalizationManager;

// A furnace or workbench at work.
struct ItemProductionProcessRenderData : RecipeRenderData {
    std::function<std::string()> itemQuantityFunc;             // in stock
    std::function<std::string()> timeLeftFunc;                 // or what the next craft waits for
    std::function<float()> elapsedTimePercentageFunc;          // 0 to 1
    std::function<void()> stopProductionClicked;               // set by the panel
    std::shared_ptr<Manager20RenderData> managerRenderData;    // who hurries it; none if nobody does
    bool productionBoosted = false;
    int boostColorType = 0;    // 0 the smelter's, 1 the workshop's

    class Factory;
};

class ItemProductionProcessRenderData::Factory {
public:
    // None for an empty slot. One that is emptied later shows no progress.
    std::shared_ptr<ItemProductionProcessRenderData> Create(const ItemProducer& producer, int slot,
                                                            bool boostActive, int boostColorType) const;

private:
    std::string WhatIsMissing(const ItemMap& needed) const;

    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<LocalizationManager> m_localizationManager;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<RecipeRenderData::Factory> m_recipeRenderDataFactory;
};
