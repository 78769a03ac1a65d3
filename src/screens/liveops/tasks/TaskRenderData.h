#pragma once

#include "core/BigAmount.h"
#include "core/TextFormat.h"
#include "presentation/widgets/TileRenderData.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class Task;

// A task in a list, in the stage that it has reached.
struct TaskRenderData : TileRenderData {
    int id = 0;
    std::string description;
    std::vector<TextArgument> descriptionParams;
    BigAmount targetValue;
    bool allStagesCompleted = false;
    int currentStage = 0, totalStages = 0;    // from 1
    BigAmount rewardQuantity;
    std::function<void()> onGoClicked;

    // How far it is now. None once its owner has done with it, which may be while its row still goes.
    std::function<const Task*()> findTask;

    class Factory;
};

class TaskRenderData::Factory {
public:
    using FindTask = std::function<const Task*(int id)>;

    static std::shared_ptr<TaskRenderData> Create(const Task& task, const FindTask& find,
                                                  int rewardMultiplier = 1);
};
