#pragma once

#include "core/CampaignType.h"
#include "core/Currency.h"
#include "core/HexCoord.h"
#include "core/ItemType.h"
#include "core/StatTarget.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class DataRow;
class Json;
class MapModifier;
class Skill;

// What a skill does, as data names it.
ENUM(MapModType, Undefined, Feature, MineSet, Build, StatMod, MineMod)

// A cell of a skill tree. One that is no Skill only joins others: it can't be bought and is in the state of
// the nearest skill above it.
class SkillNode {
public:
    virtual ~SkillNode() = default;
    virtual Skill* AsSkill() { return nullptr; }
    const Skill* AsSkill() const { return const_cast<SkillNode*>(this)->AsSkill(); }

    bool Disabled() const { return unlockedByArea >= 100; }

    CampaignType campaignType = CampaignType::Undefined;
    HexCoord positionId;            // who it is, within its tree
    int parentDirection = -1;       // from here to the parent's cell; -1 at a root
    SkillNode* parent = nullptr;    // none at a root
    int parentsCount = 0;           // how many are above it
    int unlockedByArea = 0;         // chapter index from which it can be bought, the parents' included
};

class InheritStateSkillNode : public SkillNode {};

class Skill : public SkillNode, public StatTargetOf<Skill> {
public:
    Skill* AsSkill() override { return this; }

    MapModifier* MapMod() const {    // of the current level; none if its data names nothing usable
        return static_cast<size_t>(level) < mapMods.size() ? mapMods[level].get() : nullptr;
    }
    int MaxLevel() const { return static_cast<int>(mapMods.size()) - 1; }
    bool MaxLevelReached() const { return level >= MaxLevel(); }
    void Upgrade() {
        if (!MaxLevelReached()) ++level;
    }
    void SetLevel(int newLevel) { level = newLevel; }

    std::vector<std::shared_ptr<MapModifier>> mapMods;    // one a level
    std::string iconKey, nameKey, descriptionKey;
    ItemMap materials;                // price in the build tree
    std::optional<Currency> price;    // price in the permanent tree, in SkillToken
    int level = 0;
};

using SkillNodes = std::vector<std::unique_ptr<SkillNode>>;

// Makes the nodes of both trees when the tables are read, and joins them.
class SkillNodeFactory {
public:
    static std::unique_ptr<SkillNode> CreateNode(const DataRow& row);
    // Of the permanent tree: a skill, and a cell that joins.
    static std::unique_ptr<SkillNode> Create(MapModType mod, std::string_view val1, std::string_view val2,
                                             int posQ, int posR, int parentDir, int price);
    static std::unique_ptr<SkillNode> Create(int posQ, int posR, int parentDir);

    // Finds each node's parent, then what follows from it. Once, when all nodes of a tree are there.
    static void PopulateSkillData(SkillNodes& nodes);

private:
    static std::unique_ptr<SkillNode> CreateFromCode(const Json& json);
};
