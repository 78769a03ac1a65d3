/*
 * Prices build skills in items and takes the payment, and finds which mine sets can be opened by a
 * given chapter. The base class decides whether a skill may be bought and calls RemoveRequredPrice
 * to pay for it.
 */
#include "progression/trees/BuildTreeDomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "engine/base/Contains.h"

bool BuildTreeDomainController::PlayerHasRequiredPrice(const SkillNode& node) const {
    return m_inventoryDC->Has(GetRequiredMaterials(node));
}

ItemMap BuildTreeDomainController::GetRequiredMaterials(const SkillNode& node) const {
    ItemMap materials;
    const Skill* skill = node.AsSkill();
    // A connector costs nothing: its map stays empty.
    if (!skill) return materials;
    for (const auto& [type, quantity] : skill->materials)
        materials[type] =
            m_statModifierDC->GetMaterialPrice(*skill, ModifiableStat::SkillMaterialCost, quantity);
    return materials;
}

bool BuildTreeDomainController::RemoveRequredPrice(const SkillNode& node) {
    // Worked out once, so that the amounts checked, removed and added to the spent value are the
    // same.
    const ItemMap materials = GetRequiredMaterials(node);
    if (!m_inventoryDC->Has(materials)) return false;
    m_inventoryDC->RemoveItems(materials, ItemsSpendReason::SKILLTREE);
    m_inventoryDC->AddItemsValueToSpentValue(materials);
    return true;
}

std::vector<SkillNode*> BuildTreeDomainController::GetSkills(CampaignType campaign) const {
    return m_gameDataDC->GetBuildSkills(campaign);
}

std::vector<int> BuildTreeDomainController::GetMineSetIdsAvailableAtAreaIndex(int areaIndex) const {
    std::vector<int> sets = {0};
    for (const SkillNode* node : m_skills) {
        const Skill* skill = node->AsSkill();
        // Asks what the chapter permits, not what has been bought: a skill with unlockedByArea 2
        // counts from index 2 on, locked or not.
        if (!skill || skill->unlockedByArea > areaIndex) continue;
        const auto* fog = dynamic_cast<const FogOfWarMapMod*>(skill->MapMod());
        // Several skills may lift the fog over one set; it is listed once.
        if (fog && !Contains(sets, fog->level)) sets.push_back(fog->level);
    }
    return sets;
}
