#pragma once

#include "data/definitions/MapModifier.h"
#include "progression/trees/TreeDomainController.h"

// The tree of the current campaign, paid in items. It builds storage, smelter and workshop and opens the
// mines, and is bought anew in every camp.
class BuildTreeDomainController : public TreeDomainController {
public:
    std::string_view TreeType() const override { return "Build"; }
    bool PlayerHasRequiredPrice(const SkillNode& node) const override;
    ItemMap GetRequiredMaterials(const SkillNode& node) const;    // with bonuses, whole units

    // Set 0 and whatever skills can open in that chapter.
    std::vector<int> GetMineSetIdsAvailableAtAreaIndex(int areaIndex) const;

    // By what it does: FindSkill(&FogOfWarMapMod::level, 3) lifts the fog over set 3. None if nothing does.
    template <class Change, class Value>
    const SkillNode* FindSkill(Value Change::*what, const std::type_identity_t<Value>& value) const {
        for (const SkillNode* node : m_skills) {
            const Skill* skill = node->AsSkill();
            const auto* change = skill ? dynamic_cast<const Change*>(skill->MapMod()) : nullptr;
            if (change && change->*what == value) return node;
        }
        return nullptr;
    }

protected:
    bool RemoveRequredPrice(const SkillNode& node) override;
    std::vector<SkillNode*> GetSkills(CampaignType campaign) const override;
};
