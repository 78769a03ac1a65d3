#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class Graphic;
class PassRewardComponent;
class UILocalizedText;
struct PassRewardTierRenderData;

// A milestone of a track: its number on the line, above it what everybody gets, below what the pass adds.
class PassRewardTierComponent : public Component {
public:
    void Init(const PassRewardTierRenderData& data, int number);

private:
    Graphic* tierPlate = nullptr;
    Color tierPlateLockedColor{0, 0, 0, 1};
    Color tierPlateUnlockedColor{1, 1, 1, 1};
    UILocalizedText* m_numberLabel = nullptr;
    PassRewardComponent* m_freeReward = nullptr;
    PassRewardComponent* m_passReward = nullptr;

    HAS_FIELDS(PassRewardTierComponent);
};
