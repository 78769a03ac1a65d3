#pragma once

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

protected:
    bool RemoveRequredPrice(const SkillNode& node) override;
    std::vector<SkillNode*> GetSkills(CampaignType campaign) const override;
};
