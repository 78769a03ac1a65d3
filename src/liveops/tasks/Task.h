#pragma once

#include "core/BigAmount.h"
#include "core/TextFormat.h"
#include "data/definitions/TaskDefinition.h"
#include "engine/base/Json.h"
#include "liveops/tasks/Goal.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

class TaskWays;

// A goal of the quest board, of a season or of the achievements. Each stage has a target of its own on the
// same count, and a reward that the owner pays.
class Task : public Goal {
public:
    using Callback = std::function<void(Task&)>;

    Task() { m_actionLink = ActionLink{{}, "MainMenuView", "HomeController"}; }
    // Starts a new task. The definition must outlive it. The callback hears of every completed stage, once,
    // and must not destroy the task; of what is already achieved it hears before this returns.
    void Initialize(const TaskDefinition& taskData, Callback onTaskCompleted);
    // Once the saved game is there: what is counted elsewhere is taken from there again.
    virtual void LateInitialize() {}

    int Id() const { return m_taskData->id; }
    int Thread() const { return m_taskData->thread; }
    TaskType Type() const { return m_taskData->type; }
    int StagesCount() const { return m_taskData->StagesCount(); }

    const BigAmount& Progress() const { return m_progress; }    // goes on past the target
    const BigAmount& Target() const { return m_target; }        // of the current stage
    bool Completed() const { return m_progress >= m_target; }
    bool AllStagesCompleted() const { return m_allStagesCompleted; }
    int CurrentStage() const { return m_currentStage; }
    RewardPtr GetReward() const { return m_taskData->GetReward(m_currentStage); }    // none if it has none

    const std::string& DescriptionKey() const {
        return m_taskData->descriptionKey.empty() ? m_descriptionKey : m_taskData->descriptionKey;
    }
    virtual std::vector<TextArgument> DescriptionParams() const { return {m_target}; }

    // By the owner, after it has paid a completed stage. If the count has already passed the next target,
    // that is told with the next event.
    virtual void AdvanceNextStageOrComplete();

    // Saved by season and achievements: progress and stage. The quest board has its own form.
    virtual Json GetJSONData() const;
    virtual void PopulateJSONData(const Json& data);         // into a task that was just started
    virtual bool PreserveTarget() const { return false; }    // worked out at the start, so it has to be saved
    void OverrideProgress(const BigAmount& progress) { m_progress = progress; }    // silent, like the next
    void OverrideTarget(const BigAmount& target) { m_target = target; }

    std::string GetReadableState() const;    // for developers

protected:
    void AddProgressAndCheckState(const BigAmount& value);
    void Measure(const BigAmount& progress) {    // of what others count
        m_progress = progress;
        AddProgressAndCheckState(0);
    }

    const std::string& ObjectId() const override { return m_taskData->objectId; }
    const TaskWays& Ways() const;

    std::string m_descriptionKey;    // set by OnInit

private:
    const TaskDefinition* m_taskData = nullptr;
    Callback m_onTaskCompleted;
    BigAmount m_progress, m_target;
    bool m_allStagesCompleted = false;
    int m_currentStage = 0;
    bool m_completedInvoked = false;    // the owner knows of this stage
};
