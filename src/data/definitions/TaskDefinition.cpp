/*
 * Builds tasks from a data row or from values made in code. A row describes a single stage, so it
 * gives one target and at most one reward, while the second way takes whole lists and leaves
 * thread, tier, description and early finish at their defaults. SPTaskDefinition goes through that
 * second way and adds the phase.
 */
#include "data/definitions/TaskDefinition.h"

#include "core/DataRow.h"

TaskDefinition TaskDefinition::Factory::Create(int id, const DataRow& row) {
    TaskDefinition task;
    task.id = id;
    task.thread = row.Int("thread");
    task.tier = row.Int("tier");
    task.type = row.Name<TaskType>("type");
    task.objectId = row.Text("objectId");
    task.values = {row.Amount("value")};
    task.descriptionKey = row.Text("descriptionKey");
    // Without a reward the list stays empty instead of holding a null pointer; GetReward returns
    // null for stage 0 then.
    if (RewardPtr reward = Reward::Factory::Create(row)) task.rewards = {std::move(reward)};
    task.earlyFinish = row.Bool("earlyFinish");
    return task;
}

TaskDefinition TaskDefinition::Factory::Create(int id, TaskType type, std::string objectId,
                                               std::vector<BigAmount> values,
                                               std::vector<RewardPtr> rewards) {
    TaskDefinition task;
    task.id = id;
    task.type = type;
    task.objectId = std::move(objectId);
    task.values = std::move(values);
    task.rewards = std::move(rewards);
    return task;
}

SPTaskDefinition SPTaskDefinition::Factory::Create(int id, SPTaskPhase phase, TaskType type,
                                                   std::string objectId, std::vector<BigAmount> values,
                                                   std::vector<RewardPtr> rewards) {
    return {
        TaskDefinition::Factory::Create(id, type, std::move(objectId), std::move(values), std::move(rewards)),
        phase};
}
