/*
 * Holds what is unlocked in a tree, works out the state of its nodes and buys skills.
 * PurchaseSkill asks GetState, has the derived class take the price, and goes through UnlockSkill,
 * which loading uses as well. UnlockSkill records the position and has MapModifierController apply
 * the effect. Levels and picked mines live in the skills themselves, not here, so Reset has to put
 * them back. Connectors are nodes without a skill, and questions about them pass up to the nearest
 * skill.
 */
#include "progression/trees/TreeDomainController.h"

#include "core/DataRow.h"
#include "core/GameConstants.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/definitions/MapModifier.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>

namespace {
// Null for no node, for a connector and for a skill with another effect, so callers need a single
// test.
MineModifierMapMod* MineModifierOf(const SkillNode* node) {
    const Skill* skill = node ? node->AsSkill() : nullptr;
    return skill ? dynamic_cast<MineModifierMapMod*>(skill->MapMod()) : nullptr;
}
}    // namespace

void TreeDomainController::Initialize() { m_skills = GetSkills(m_gameConstants->defaultCampaignType); }

void TreeDomainController::Reset() {
    for (const HexCoord position : m_unlockedSkillIds) {
        SkillNode* node = GetSkill(position);
        if (Skill* skill = node ? node->AsSkill() : nullptr) {
            // Reverted before the level is set back, while the skill is still as it was when the
            // effect was applied.
            m_skillExecutionController->RevertMapMod(skill->MapMod());
            skill->SetLevel(0);
        }
    }
    m_unlockedSkillIds.clear();
    // Swapped last: the loop above looks up the unlocked positions in the old list, and in another
    // campaign's tree they could miss or hit other skills.
    m_skills = GetSkills(m_campaignDC->CurrentCampaignType());
}

SkillNode* TreeDomainController::GetSkill(HexCoord position) const {
    return FindBy(m_skills, position, &SkillNode::positionId);
}

bool TreeDomainController::IsSkillUnlocked(HexCoord position) const {
    return Contains(m_unlockedSkillIds, position);
}

SkillState TreeDomainController::GetState(const SkillNode& node) const {
    // Starts at the node itself, so a skill answers for itself and only a connector climbs.
    const SkillNode* above = &node;
    while (above && !above->AsSkill()) above = above->parent;
    if (!above) return SkillState::Disabled;    // a connector at the top joins nothing
    const Skill& skill = *above->AsSkill();
    // Asked first: what is unlocked stays so, whatever the area or the disabled flag says.
    if (IsSkillUnlocked(skill.positionId))
        return skill.MaxLevelReached() ? SkillState::Unlocked : SkillState::Upgradeable;
    // Comes before the parent is looked at. With unlockedByArea 2 and area index 1 the skill is
    // AreaRestricted, even if its parent is unlocked.
    if (m_campaignDC->CurrentCampaign().CurrentAreaIndex() < skill.unlockedByArea)
        return SkillState::AreaRestricted;
    if (skill.Disabled()) return SkillState::Disabled;
    return IsParentUnlocked(skill) ? SkillState::ReadyToUnlock : SkillState::DependencyLocked;
}

bool TreeDomainController::IsParentUnlocked(const SkillNode& node) const {
    const SkillNode* above = node.parent;
    while (above && !above->AsSkill()) above = above->parent;
    // With no skill above it, a node is a root and open from the start.
    return !above || IsSkillUnlocked(above->positionId);
}

std::vector<SkillNode*> TreeDomainController::GetChildren(const SkillNode& node) const {
    std::vector<SkillNode*> children;
    for (SkillNode* child : m_skills) {
        if (child->parent != &node) continue;
        children.push_back(child);
        // The search goes on behind connectors and stops at skills. For A, a connector and then B,
        // the children of A are the connector and B, but not what follows B.
        if (child->AsSkill()) continue;
        const std::vector<SkillNode*> behind = GetChildren(*child);
        children.insert(children.end(), behind.begin(), behind.end());
    }
    return children;
}

bool TreeDomainController::IsComplete() const {
    return std::ranges::all_of(m_skills, [this](const SkillNode* node) {
        // Connectors are passed over, since one at the top is Disabled for good and would keep the
        // tree from ever being complete. An empty tree counts as complete.
        return !node->AsSkill() || GetState(*node) == SkillState::Unlocked;
    });
}

bool TreeDomainController::SkillUnlockAvailable() const {
    return std::any_of(m_skills.begin(), m_skills.end(), [this](const SkillNode* node) {
        // Looks at first purchases only; a next level, which is Upgradeable, doesn't count.
        return node->AsSkill() && GetState(*node) == SkillState::ReadyToUnlock &&
               PlayerHasRequiredPrice(*node);
    });
}

bool TreeDomainController::IsMineModified(int mineId) const {
    return std::any_of(m_skills.begin(), m_skills.end(), [mineId](const SkillNode* node) {
        const MineModifierMapMod* modifier = MineModifierOf(node);
        // Doesn't ask whether the skill is unlocked, so a modifier that is ready counts even
        // before it is bought.
        return modifier && modifier->IsReady() && modifier->target.mineId == mineId;
    });
}

bool TreeDomainController::PurchaseSkill(Skill& skill) {
    const SkillState state = GetState(skill);
    // The price is taken only if the state allows the purchase, because the second half isn't run
    // otherwise. Swapping the halves would charge for skills whose turn hasn't come.
    if ((state != SkillState::ReadyToUnlock && state != SkillState::Upgradeable) ||
        !RemoveRequredPrice(skill)) {
        if (MineModifierMapMod* modifier = MineModifierOf(&skill)) modifier->ForgetPick();
        return false;
    }
    UnlockSkill(skill);
    // Both events follow the unlocking, so listeners see the skill as bought and its effect in
    // place.
    onAnySkillUnlocked.Raise();
    onSkillUnlocked.Raise(skill.positionId);
    // The price as defined, before bonuses; 0 for a skill without a currency price.
    const int price = skill.price ? static_cast<int>(skill.price->quantity.ToInt64()) : 0;
    const MapModifier* modifier = skill.MapMod();
    m_telemetry->SendObject(TreeNodePurchaseEvent{
        skill.positionId, price, modifier ? modifier->NodeType() : "Unknown", std::string(TreeType())});
    return true;
}

void TreeDomainController::UnlockSkill(Skill& skill) {
    // A first unlock leaves the level as it is, which lets PopulateJSON set a saved level
    // beforehand. A further one takes the old effect back before the level rises and applies it
    // anew, so the two don't add up.
    if (IsSkillUnlocked(skill.positionId)) {
        if (skill.MaxLevelReached()) return;
        m_skillExecutionController->RevertMapMod(skill.MapMod());
        skill.Upgrade();
    } else {
        m_unlockedSkillIds.push_back(skill.positionId);
    }
    m_skillExecutionController->ApplyMapMod(skill.MapMod());
}

Json TreeDomainController::GetSkillsJSON() const {
    Json positions = Json::Array();
    // Kept in the order of unlocking, in which PopulateJSON unlocks them again.
    for (const HexCoord position : m_unlockedSkillIds) positions.Add(position.ToString());
    return positions;
}

Json TreeDomainController::GetSkillsDataJSON() const {
    Json list = Json::Array();
    for (const SkillNode* node : m_skills) {
        const MineModifierMapMod* modifier = MineModifierOf(node);
        // A mine that is picked but not paid for isn't saved.
        if (!modifier || !modifier->IsReady() || !IsSkillUnlocked(node->positionId)) continue;
        Json data = Json::Object(
            {{"mineId", modifier->target.mineId}, {"itemType", EnumName(modifier->target.context)}});
        list.Add(Json::Object({{"id", node->positionId.ToString()}, {"data", std::move(data)}}));
    }
    return list;
}

Json TreeDomainController::GetSkillLevelsJSON() const {
    Json levels = Json::Object();
    for (const SkillNode* node : m_skills)
        if (const Skill* skill = node->AsSkill();
            skill && skill->level > 0 && IsSkillUnlocked(skill->positionId))
            levels[skill->positionId.ToString()] = skill->level;
    return levels;
}

void TreeDomainController::PopulateJSON(const DataRow& saved, std::string_view skills, std::string_view data,
                                        std::string_view levels) {
    const Json& node = saved.GetJson();
    // Text that can't be read as a position is reported and skipped; one where the tree has no
    // skill is skipped silently. A position listed twice is unlocked once, so its saved level
    // isn't mistaken for an upgrade.
    for (const Json& text : node[skills].GetItems()) {
        const std::optional<HexCoord> position = HexCoord::Parse(text.TextView());
        if (!position) {
            saved.Fail("\"" + text.ToText() + "\" is no place in a skill tree");
            continue;
        }
        SkillNode* found = GetSkill(*position);
        Skill* skill = found ? found->AsSkill() : nullptr;
        if (!skill || IsSkillUnlocked(*position)) continue;
        // With a top level of 3, a saved 7 becomes 3 and -1 becomes 0. The inner max keeps the
        // upper bound from falling below 0, for which std::clamp is undefined. Level and target
        // must be set before UnlockSkill, which applies the effect with them.
        skill->SetLevel(
            std::clamp(node[levels][position->ToString()].ToInt(), 0, std::max(skill->MaxLevel(), 0)));
        RestoreTarget(*skill, node[data]);
        UnlockSkill(*skill);
    }
}

void TreeDomainController::RestoreTarget(Skill& skill, const Json& data) {
    MineModifierMapMod* modifier = MineModifierOf(&skill);
    if (!modifier) return;
    const std::string id = skill.positionId.ToString();
    // If several entries carry the id, the last one holds. An unknown item name becomes Undefined,
    // but the mine is still set.
    for (const Json& entry : data.GetItems())
        if (entry["id"].TextView() == id)
            modifier->SetTarget(entry["data"]["mineId"].ToInt(),
                                EnumFromNameIgnoringCase<ItemType>(entry["data"]["itemType"].TextView())
                                    .value_or(ItemType::Undefined));
}
