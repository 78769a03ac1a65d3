#pragma once

#include "core/TextFormat.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"
#include "progression/relics/RelicDefinition.h"

class AchievementsDomainController;
class RelicDomainController;

// A relic: what it brings, and how it comes to the tribe.
struct RelicRenderData : TileRenderData {
    int id = 0;
    RelicRarity rarityTier = RelicRarity::Common;
    bool unlocked = false;
    std::string nameKey, propertyKey;
    float value = 1;    // what the property is multiplied by
    std::string descriptionKey;
    std::vector<TextArgument> descriptionParams;

    using List = std::vector<std::shared_ptr<RelicRenderData>>;
    class Factory;
};

class RelicRenderData::Factory {
public:
    // None, after an error, without such a relic.
    std::shared_ptr<RelicRenderData> Create(int relicId) const;
    std::shared_ptr<RelicRenderData> Create(const RelicDefinition& relic) const;
    List CreateVisible(RelicRarity rarity) const;    // in the order of their table

private:
    Injected<AchievementsDomainController> m_achievementDC;
    Injected<RelicDomainController> m_relicDC;
};
