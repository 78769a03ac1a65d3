/*
 * Builds the data of the perk panel: the two totals, and one tile for each perk, found or not, in
 * the order of Perks.
 */
#include "screens/progression/perks/PerkRenderData.h"

#include "data/InventoryDomainController.h"
#include "data/definitions/StatModifierHelper.h"

PerkViewRenderData PerkViewRenderData::Factory::Create() const {
    PerkViewRenderData data{.totalPerks = m_perkDC->CountTotalPerks(),
                            .perkTokenCount = m_inventoryDC->GetCurrencyQuantity(CurrencyType::PerkToken)};
    for (const Perk& perk : m_perkDC->Perks()) {
        const PerkDefinition& definition = perk.Definition();
        // A discount is turned over, so that 1.25 becomes 0.8 and the tile shows a factor below 1.
        const auto factor = [&definition](float multiplier) {
            return PerkDomainController::IsDiscount(definition.modType) ? 1 / multiplier : multiplier;
        };
        auto tile = std::make_shared<PerkRenderData>();
        // The size before the push equals the place in Perks, by which PerkController finds the
        // drawn perk's tile.
        tile->index = static_cast<int>(data.perkRenderData.size());
        tile->rarityTier = definition.rarity;
        tile->unlocked = perk.Level() > 0;
        tile->propertyKey = StatModifierHelper::GetStatModDescription(definition.modType);
        tile->level = perk.Level();
        tile->unlockCount = definition.unlockCount;
        tile->baseValue = factor(definition.multiplier);
        tile->statValue = factor(perk.Multiplier());
        data.perkRenderData.push_back(std::move(tile));
    }
    return data;
}
