/*
 * Copies what a row needs from a task, but leaves progress to be looked up by id whenever it is
 * wanted.
 */
#include "screens/liveops/tasks/TaskRenderData.h"

#include "liveops/tasks/Task.h"

std::shared_ptr<TaskRenderData> TaskRenderData::Factory::Create(const Task& task, const FindTask& find,
                                                                int rewardMultiplier) {
    auto data = std::make_shared<TaskRenderData>();
    data->id = task.Id();
    data->description = task.DescriptionKey();
    data->descriptionParams = task.DescriptionParams();
    data->targetValue = task.Target();
    data->allStagesCompleted = task.AllStagesCompleted();
    // The task counts its stages from 0: stage 0 of 3 is shown as 1/3.
    data->currentStage = task.CurrentStage() + 1;
    data->totalStages = task.StagesCount();
    // Without a reward the quantity keeps its default.
    if (const RewardPtr reward = task.GetReward()) data->rewardQuantity = reward->quantity * rewardMultiplier;
    data->findTask = [find, id = task.Id()] { return find(id); };
    return data;
}
