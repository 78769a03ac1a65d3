#pragma once

#include "core/BigAmount.h"
#include "presentation/widgets/TileRenderData.h"
#include "progression/perks/PerkDomainController.h"

class InventoryDomainController;

// A perk, found or not.
struct PerkRenderData : TileRenderData {
    PerkRarity rarityTier = PerkRarity::Common;
    bool unlocked = false;
    std::string propertyKey;    // "#MOD_MINE_RATE"
    int level = 0;
    int unlockCount = 0;    // perks of its rarity that have to be found before
    float baseValue = 1;    // what one level multiplies the property by
    float statValue = 1;    // what all its levels do
};

struct PerkViewRenderData {
    int totalPerks = 0;    // all levels
    BigAmount perkTokenCount;
    std::vector<std::shared_ptr<PerkRenderData>> perkRenderData{};

    class Factory;
};

class PerkViewRenderData::Factory {
public:
    PerkViewRenderData Create() const;

private:
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PerkDomainController> m_perkDC;
};
