#pragma once

#include "core/ItemType.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"

class CampaignTables;
class InventoryDomainController;
class ItemProductionDomainController;

// One material that something takes: how much there is of it, and how much is needed.
struct RecipeMaterialRenderData : TileRenderData {
    std::string title;
    bool producedNow = false;
    std::function<std::string()> materialQuantityFunc;    // "48k/40" with its colours, for dark stone

    class Factory;
};

class RecipeMaterialRenderData::Factory {
public:
    // With requirementOnly nobody learns what is in stock: the recipe isn't theirs yet.
    std::shared_ptr<RecipeMaterialRenderData> Create(ItemType type, float requiredQuantity,
                                                     bool requirementOnly) const;

private:
    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProductionDomainController> m_productionDC;
};
