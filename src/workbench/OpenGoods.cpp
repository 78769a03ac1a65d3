/*
 * Works out what a player can have in a campaign up to a chapter: first the mine sets that its
 * skills open, then the ores of those sets and all that recipes make of them, directly or by way
 * of other goods.
 */
#include "workbench/OpenGoods.h"

#include "data/definitions/MapModifier.h"

#include <algorithm>

std::set<int> OpenMineSets(const GameDataDomainController& data, CampaignType campaign, int chapter) {
    // Set 0 is open without any skill.
    std::set<int> sets = {0};
    for (const SkillNode* node : data.GetBuildSkills(campaign)) {
        const Skill* skill = node->AsSkill();
        if (!skill || skill->unlockedByArea > chapter) continue;
        if (const auto* fog = dynamic_cast<const FogOfWarMapMod*>(skill->MapMod())) sets.insert(fog->level);
    }
    return sets;
}

OpenGoods::OpenGoods(const GameDataDomainController& data, CampaignType campaign, int chapter,
                     const std::set<int>& mineSets) {
    for (const MineDefinition& mine : data.GetMineDefinitions(campaign))
        if (mineSets.contains(mine.setId))
            for (const MineDefinition::MinableItem& ore : mine.minableItems) m_goods.insert(ore.type);
    // Recipes may stand in any order, so the passes repeat until one adds nothing. If A needs B, B
    // needs an ore, and A stands first, the first pass adds B, the second A, and the third ends
    // the loop.
    for (size_t known = 0; known != m_goods.size();) {
        known = m_goods.size();
        for (const ItemRecipe& recipe : data.GetRecipes(campaign))
            if (recipe.unlockChapter <= chapter &&
                std::all_of(recipe.materials.begin(), recipe.materials.end(),
                            [this](const auto& material) { return Has(material.first); }))
                m_goods.insert(recipe.itemType);
    }
}
