#pragma once

#include "core/BigAmount.h"
#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"
#include "liveops/tasks/Task.h"

#include <memory>
#include <vector>

class CampaignDomainController;
class GameDataDomainController;
class InventoryDomainController;
class TaskFactory;

// The quest board of an event campaign, which has tasks instead of orders. Three threads show one task each;
// the next one comes when a reward is claimed. Some tasks count from the start, and push themselves onto the
// board when they are done.
class TasksDomainController {
public:
    using Amounts = OrderedMap<int, BigAmount>;    // by task id

    void Reset();       // a new board for the current campaign
    void Shutdown();    // an empty one

    const std::vector<Task*>& Tasks() const { return m_currentTasks; }    // on the board
    const std::vector<std::unique_ptr<Task>>& AllRunningTasks() const { return m_allRunningTasks; }
    const std::vector<int>& CompletedTaskIds() const { return m_completedTaskIds; }    // as they were claimed
    int TaskCount() const { return m_tasksData ? static_cast<int>(m_tasksData->size()) : 0; }
    int CompletedTaskCount() const { return static_cast<int>(m_completedTaskIds.size()); }
    bool AllTasksCompleted() const { return CompletedTaskCount() >= TaskCount(); }
    bool AnyTasksCompleted() const { return !GetCurrentCompletedTasks().empty(); }    // a reward waits

    Task* GetCurrentTask(int id) const;    // none if it isn't on the board
    std::vector<Task*> GetCurrentCompletedTasks() const;
    bool IsCurrent(int id) const { return GetCurrentTask(id) != nullptr; }
    bool IsCompleted(int id) const;    // and claimed

    // False, and nothing changes, for a task that isn't on the board or isn't done. One that was claimed can
    // be read until the board changes its campaign.
    bool ClaimRewardAndCompleteTask(Task* task);

    // For loading, into a new board. Tasks that the campaign doesn't know any more are left out.
    void OverrideTaskData(const std::vector<int>& completedIds, const Amounts& current,
                          const Amounts& running, const Amounts& currentTargets);

    Event<> onTaskCompleted;    // done, not claimed yet

private:
    const TaskDefinition* FindDefinition(int id) const;
    Task* FindRunning(int id) const;
    Task* GetOrCreateTask(const TaskDefinition& taskDef);
    void Retire(Task& task);
    void PutOnBoard(Task& task);
    void CreateCurrentTasks();
    void CreateNextTask(int thread);
    void HandleTaskCompleted(Task& task);

    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<TaskFactory> m_taskFactory;

    const std::vector<TaskDefinition>* m_tasksData = nullptr;    // none before the first event
    std::vector<std::unique_ptr<Task>> m_allRunningTasks;    // those on the board, and those that only count
    std::vector<Task*> m_currentTasks;                       // one a thread, as they came
    std::vector<std::unique_ptr<Task>> m_claimedTasks;       // somebody may still look at them
    std::vector<int> m_completedTaskIds;
};
