#pragma once

#include "progression/trees/TreeDomainController.h"

// The tree that outlives every camp and acts in every campaign, paid in SkillToken.
class PermanentTreeDomainController : public TreeDomainController {
public:
    std::string_view TreeType() const override { return "Permanent"; }
    bool PlayerHasRequiredPrice(const SkillNode& node) const override;
    std::optional<Currency> GetPrice(const SkillNode& node) const;    // none of a connector

protected:
    bool RemoveRequredPrice(const SkillNode& node) override;
    std::vector<SkillNode*> GetSkills(CampaignType campaign) const override;
};
