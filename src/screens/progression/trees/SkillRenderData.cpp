/*
 * Turns a tree node and the present state of its tree into the record that the cell and the
 * details sheet display. Create sets place and links first, which connectors need too, and adds
 * texts, state, levels and price only for a skill on offer. AddPrice tells the trees apart by
 * type: one asks for materials, the other for a currency. The record is a snapshot, but
 * hasResourcesFunc asks the inventory anew at each call.
 */
#include "screens/progression/trees/SkillRenderData.h"

#include "core/GameVariant.h"
#include "data/InventoryDomainController.h"
#include "data/definitions/MapModifier.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <cmath>

using Data = SkillRenderData;

namespace {
constexpr int kNotReady = 999;    // "from this chapter on": never

// Climbs past connectors, so a skill behind two of them still finds the skill that gates it. Null
// when none lies above.
const Skill* SkillBefore(const SkillNode& node) {
    const SkillNode* above = node.parent;
    while (above && !above->AsSkill()) above = above->parent;
    return above ? above->AsSkill() : nullptr;
}

// What stands in place of {0} in the description of a bonus: its percentage, or the number that it adds.
std::optional<std::string> ParameterOf(const MapModifier* modifier) {
    const auto* bonus = dynamic_cast<const StatModifierMapMod*>(modifier);
    if (!bonus || !bonus->statModifier) return std::nullopt;
    const float multiplier = bonus->statModifier->statModData.multiplier;
    const float offset = bonus->statModifier->statModData.offset;
    // A multiplier other than 1 wins over the offset: 1.25 gives 25 and 0.8 gives 20. With
    // multiplier 1, offset 0.05 becomes 5 and offset 3 stays 3.
    float number = offset < 1 ? offset * 100 : offset;
    if (multiplier > 1) number = (multiplier - 1) * 100;
    if (multiplier < 1) number = (1 - multiplier) * 100;
    return std::to_string(std::lrint(number));    // halves to the even neighbour
}
}    // namespace

std::shared_ptr<Data> Data::Factory::Create(const SkillNode& node, const TreeDomainController& owner) const {
    auto data = std::make_shared<SkillRenderData>();
    data->index = node.positionId;
    data->position = HexToScreenCoords(node.positionId);
    data->hasParent = node.parent != nullptr;
    data->parentAngle = 60.0f * static_cast<float>(node.parentDirection);
    data->parentsCount = node.parentsCount;
    const Skill* before = SkillBefore(node);
    data->isReached = before && owner.IsSkillUnlocked(before->positionId);
    const Skill* skill = node.AsSkill();
    data->isConnector = !skill;
    // The defaults remain for these nodes: state Disabled and an empty hasResourcesFunc, which
    // must not be called.
    if (!skill || node.unlockedByArea == kNotReady) return data;

    data->imageKey = skill->iconKey;
    const bool isPermanent = dynamic_cast<const PermanentTreeDomainController*>(&owner) != nullptr;
    data->title = isPermanent && skill->nameKey.empty() ? "#SKILL_PERMANENT_UPGRADE_NAME" : skill->nameKey;
    data->description = skill->descriptionKey;
    data->descriptionParam = ParameterOf(skill->MapMod());
    data->state = owner.GetState(node);
    if (before && data->state == SkillState::DependencyLocked) data->before = before->nameKey;
    // With the tribe menu the number shown is one lower, so area 5 reads 4.
    data->unlockArea = node.unlockedByArea - (m_variant->hasTribeMenu ? 1 : 0);
    data->hasLevels = skill->MaxLevel() > 0;
    data->level = skill->level + 1;
    data->maxLevel = skill->MaxLevel() + 1;
    AddPrice(*data, node, owner);
    return data;
}

void Data::Factory::AddPrice(SkillRenderData& data, const SkillNode& node,
                             const TreeDomainController& owner) const {
    if (const auto* buildTree = dynamic_cast<const BuildTreeDomainController*>(&owner)) {
        const ItemMap materials = buildTree->GetRequiredMaterials(node);
        for (const auto& [type, quantity] : materials)
            data.materialData.push_back(m_recipeMaterialRenderDataFactory->Create(type, quantity, false));
        // Holds its own copy of the materials but a plain pointer to the inventory, which has to
        // outlive the record.
        data.hasResourcesFunc = [inventory = m_inventoryDC.get(), materials] {
            return inventory->Has(materials);
        };
    } else if (const auto* permanentTree = dynamic_cast<const PermanentTreeDomainController*>(&owner)) {
        data.price = permanentTree->GetPrice(node);
        data.hasResourcesFunc = [inventory = m_inventoryDC.get(), price = *data.price] {
            return inventory->Has(price);
        };
    }
}

Vec3 Data::Factory::HexToScreenCoords(HexCoord cell) {
    const auto q = static_cast<float>(cell.q), r = static_cast<float>(cell.r);
    // One step in q moves 180 right and about 104 down, one step in r about 208 down: cell (1, 1)
    // lands near (180, -312).
    return {static_cast<float>(180 * cell.q), -120 * (0.8660254f * q + 1.7320508f * r), 0};
}
