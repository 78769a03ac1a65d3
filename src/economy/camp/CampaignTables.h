#pragma once

#include "core/ItemType.h"
#include "engine/base/Services.h"

#include <vector>

class CampaignDomainController;
class GameDataDomainController;
struct ItemDefinition;
struct ItemRecipe;
struct ManagerDefinition;
struct MineDefinition;

// The game's tables as far as they belong to the campaign that is being played. None where it has no such
// thing.
class CampaignTables {
public:
    bool IsMain() const;    // the camp at home, no event

    const std::vector<ItemDefinition>& Items() const;
    const ItemDefinition* Item(ItemType type) const;
    const std::vector<ItemRecipe>& Recipes() const;
    std::vector<const ItemRecipe*> Recipes(ItemProducerType producer) const;
    const ItemRecipe* Recipe(ItemType type) const;
    const std::vector<MineDefinition>& Mines() const;
    const MineDefinition* Mine(int id) const;
    const std::vector<ManagerDefinition>& Chiefs() const;
    const ManagerDefinition* Chief(int id) const;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameDataDomainController> m_gameDataDC;
};
