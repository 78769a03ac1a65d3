#pragma once

#include "data/Reward.h"
#include "engine/base/Enum.h"

#include <functional>
#include <vector>

class BattlePassRewardTable;
class Object;

ENUM(PassRewardState, UNDEFINED, REGULAR_UNAVAILABLE, REGULAR, REACHED_UNAVAILABLE, REACHED, CLAIMED)

// One reward of a milestone track.
struct PassRewardRenderData {
    BigAmount pointsRequired;
    PassRewardState state = PassRewardState::UNDEFINED;    // UNDEFINED: there is none
    RewardPtr reward;
    std::function<void(const Object& button)> onButtonClick;
};

// One milestone: what everybody gets there, and what owners of the pass get besides.
struct PassRewardTierRenderData {
    BigAmount tierPoints;
    bool tierUnlocked = false;    // reached
    PassRewardRenderData freeRewardRenderData, passRewardRenderData;

    bool AnyRewardAvailable() const {
        return freeRewardRenderData.state == PassRewardState::REACHED ||
               passRewardRenderData.state == PassRewardState::REACHED;
    }
};

// How far a player has come on a milestone track, of a season or an event.
struct BattlePassRenderData {
    BigAmount victoryPoints;
    BigAmount victoryPointsTarget;    // of the next tier; 0 at the last one
    float tierProgress = 0;           // the points as a share of that; 1 at the last tier
    bool passUnlocked = false;
    int currentTier = -1;    // the last one reached, from 0
    bool maxTierReached = false;
    std::vector<PassRewardTierRenderData> tiers;
    bool rewardAvailable = false;

    class Factory;
};

class BattlePassRenderData::Factory {
public:
    static BattlePassRenderData Create(const BattlePassRewardTable& table, const BigAmount& victoryPoints);
};
