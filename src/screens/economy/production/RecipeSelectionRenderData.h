/*
 * Carries what the recipe popup needs to open for one producer, and declares the factory that puts
 * it together.
 */
#pragma once

#include "screens/economy/production/RecipeRenderData.h"

class ItemProducer;

// What a furnace or workbench could make.
struct RecipeSelectionRenderData {
    ItemProducerType producerType = ItemProducerType::Undefined;
    std::string titleKey, buttonTextKey;
    std::vector<std::shared_ptr<RecipeRenderData>> recipeRenderData;
    // A place in recipeRenderData, not in the producer's own list, which may hold recipes that
    // were left out.
    int selectedItemTypeIndex = -1;    // none

    class Factory;
};

class RecipeSelectionRenderData::Factory {
public:
    RecipeSelectionRenderData Create(const ItemProducer& producer, ItemType selected) const;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<RecipeRenderData::Factory> m_recipeRenderDataFactory;
};
