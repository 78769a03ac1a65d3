#pragma once

#include "core/BigAmount.h"
#include "data/Reward.h"
#include "engine/base/Enum.h"

#include <string>
#include <vector>

class DataRow;

ENUM(TaskType, INVALID, COLLECT_ITEM, COLLECT_VALOR, COLLECT_ITEM_PER_MINUTE_RATE,
     COLLECT_CURRENCY_PER_MINUTE_RATE, COLLECT_AD_REWARD, COLLECT_OREORB, COLLECT_OREORB_DIFFERENT, SELL_ITEM,
     SELL_ITEM_MARKET_POSITIVE, BUILD_MINE, BUILD_MINE_COUNT, BUILD_MINE_IN_DAYS, UPGRADE_MINE_RELATIVE,
     UPGRADE_MINEORGREATER_RELATIVE, UPGRADE_MINE_MINING, UPGRADE_MINE_CARGO, UPGRADE_MINE_SPEED,
     UPGRADE_EVENT_MINE, UPGRADE_MANAGER, COMPLETE_QUEST, UNLOCK_SKILL, SPEND_CURRENCY, SPEND_GEMS,
     CRAFT_ITEMS_VALUE, ENTER_TOURNAMENT, UNLOCK_SMELTER, UNLOCK_CRAFTER, USE_MINE_BOOSTER,
     USE_PRODUCTION_BOOSTER, OPEN_CHEST, SPIN_SHOP_ROULETTE, REACH_EVENT_MILESTONE, REACH_EVENT_RANK,
     SPIN_EVENT_ROULETTE, KEEP_SMELTERS_GOING, REACH_TOURNAMENT_RANK, HAVE_MANAGER_UPGRADES,
     HAVE_ROOM_UPGRADES)

// A goal in one or more stages: each has a target on the same count, and a reward.
struct TaskDefinition {
    int id = 0;        // unique among its owner's tasks; saved
    int thread = 0;    // row of the quest board
    int tier = 0;
    TaskType type = TaskType::INVALID;
    std::string descriptionKey;        // instead of the kind's own; may be empty
    std::string objectId;              // what the kind watches; may be empty
    bool earlyFinish = false;          // counts from the start of the campaign
    std::vector<BigAmount> values;     // one a stage, ascending
    std::vector<RewardPtr> rewards;    // one a stage, or none at all

    int StagesCount() const { return static_cast<int>(values.size()); }
    const BigAmount& GetTarget(int stage) const { return values.at(stage); }
    RewardPtr GetReward(int stage) const {
        return static_cast<size_t>(stage) < rewards.size() ? rewards[stage] : nullptr;
    }

    struct Factory {
        static TaskDefinition Create(int id, const DataRow& row);
        static TaskDefinition Create(int id, TaskType type, std::string objectId,
                                     std::vector<BigAmount> values, std::vector<RewardPtr> rewards);
        static TaskDefinition Create(int id, TaskType type, std::string objectId, const BigAmount& value,
                                     RewardPtr reward) {
            return Create(id, type, std::move(objectId), std::vector{value}, std::vector{std::move(reward)});
        }
    };
};

// On which days of a season a task is handed out.
ENUM(SPTaskPhase, Zero, Frst, Scnd)

struct SPTaskDefinition : TaskDefinition {
    SPTaskPhase phase = SPTaskPhase::Zero;

    struct Factory {
        static SPTaskDefinition Create(int id, SPTaskPhase phase, TaskType type, std::string objectId,
                                       std::vector<BigAmount> values, std::vector<RewardPtr> rewards);
    };
};
