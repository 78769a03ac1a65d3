#pragma once

#include "engine/scene/Component.h"

#include <string>

class BaseTileView;
class PassRewardComponent;
class ResourceLoader;
struct PassRewardTierRenderData;

// A tier of the season's track: either everybody is paid there, or who has the pass.
class SeasonPassRewardComponent : public Component {
public:
    // The picture of its relic, or an empty one.
    void Initialize(const PassRewardTierRenderData& tier, const std::string& relicImage,
                    ResourceLoader& loader);
    void Shutdown();

private:
    BaseTileView* m_relicView = nullptr;    // only where one can be won, or lore if it is there already
    PassRewardComponent* m_passReward = nullptr;

    HAS_FIELDS(SeasonPassRewardComponent);
};
