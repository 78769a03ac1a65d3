#pragma once

#include "engine/base/Math.h"
#include "progression/trees/TreeDomainController.h"
#include "screens/economy/production/RecipeMaterialRenderData.h"

#include <optional>

struct GameVariant;

// One cell of a skill tree as it stands now.
struct SkillRenderData : TileRenderData {
    HexCoord index;
    std::string title, description;    // text keys
    std::optional<std::string> descriptionParam;
    SkillState state = SkillState::Disabled;
    bool isConnector = false;    // nothing to buy here: it joins others
    bool isReached = false;      // what comes before it is unlocked
    std::string before;          // text key: the skill that has to be unlocked first, if one has to
    int unlockArea = 0;
    std::vector<std::shared_ptr<RecipeMaterialRenderData>> materialData;    // build tree
    std::optional<Currency> price;                                          // permanent tree
    std::function<bool()> hasResourcesFunc;                                 // the price is there now
    Vec3 position{0};                                                       // units, y up
    bool hasParent = false;
    float parentAngle = 0;    // degrees, counter-clockwise from straight up
    int parentsCount = 0;
    bool hasLevels = false;
    int level = 0, maxLevel = 0;    // from 1

    class Factory;
};

class SkillRenderData::Factory {
public:
    std::shared_ptr<SkillRenderData> Create(const SkillNode& node, const TreeDomainController& owner) const;
    // Cells lie flat side up, 120 units from corner to middle.
    static Vec3 HexToScreenCoords(HexCoord cell);

private:
    void AddPrice(SkillRenderData& data, const SkillNode& node, const TreeDomainController& owner) const;

    Injected<GameVariant> m_variant;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<RecipeMaterialRenderData::Factory> m_recipeMaterialRenderDataFactory;
};
