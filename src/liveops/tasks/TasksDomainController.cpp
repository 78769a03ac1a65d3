/*
 * Fills a board by thread and takes a task from counting, through done, to claimed. The next task
 * of a thread is the first in definition order that isn't claimed yet. A finished task reports
 * back through the callback it got at its start, and claiming it makes room for the next one. The
 * running list owns the tasks while the board just points to them, so both have to change
 * together. Reset has to come before saved data is put in, since nothing is restored without
 * definitions.
 */
#include "liveops/tasks/TasksDomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "liveops/tasks/TaskFactory.h"

#include <algorithm>

namespace {
constexpr int kThreads = 3;
}

void TasksDomainController::Reset() {
    Shutdown();
    // The address is kept, not a copy, so the definitions must stay in place until the next Reset
    // or Shutdown.
    m_tasksData = &m_gameDataDC->GetTaskDefinitions(m_campaignDC->CurrentCampaignType());
    // These count before their turn. One that is done at once takes its thread's place here, and
    // CreateCurrentTasks then leaves that thread alone.
    for (const TaskDefinition& taskDef : *m_tasksData)
        if (taskDef.earlyFinish) GetOrCreateTask(taskDef);
    CreateCurrentTasks();
}

void TasksDomainController::Shutdown() {
    // The board goes first, as it points to tasks that the next line frees. Claimed tasks end here
    // too, so task pointers handed out earlier are void afterwards.
    m_currentTasks.clear();
    m_allRunningTasks.clear();
    m_claimedTasks.clear();
    m_completedTaskIds.clear();
    m_tasksData = nullptr;
}

const TaskDefinition* TasksDomainController::FindDefinition(int id) const {
    if (!m_tasksData) return nullptr;
    return FindBy(*m_tasksData, id, &TaskDefinition::id);
}

Task* TasksDomainController::FindRunning(int id) const { return FindBy(m_allRunningTasks, id, &Task::Id); }

Task* TasksDomainController::GetCurrentTask(int id) const { return FindBy(m_currentTasks, id, &Task::Id); }

std::vector<Task*> TasksDomainController::GetCurrentCompletedTasks() const {
    std::vector<Task*> completed = m_currentTasks;
    std::erase_if(completed, [](const Task* task) { return !task->Completed(); });
    return completed;
}

bool TasksDomainController::IsCompleted(int id) const { return Contains(m_completedTaskIds, id); }

// None if nothing watches what the task asks for. A new task may be done at once, and tells before this
// returns.
Task* TasksDomainController::GetOrCreateTask(const TaskDefinition& taskDef) {
    if (Task* running = FindRunning(taskDef.id)) return running;
    std::unique_ptr<Task> task = m_taskFactory->Create(taskDef.type);
    if (!task) return nullptr;
    // Owned before it starts: a listener that claims it during Initialize needs it in the running
    // list, where Retire looks. The reference is to the task itself, so it holds even if the list
    // grows.
    Task& created = *m_allRunningTasks.emplace_back(std::move(task));
    created.Initialize(taskDef, [this](Task& completed) { HandleTaskCompleted(completed); });
    return &created;
}

// Done at once, it may be there already, or even claimed.
void TasksDomainController::PutOnBoard(Task& task) {
    if (!IsCurrent(task.Id()) && !IsCompleted(task.Id())) m_currentTasks.push_back(&task);
}

void TasksDomainController::HandleTaskCompleted(Task& task) {
    if (!IsCurrent(task.Id())) {
        // What is pushed aside stays in the running list and goes on counting. If task 1 is on the
        // board and task 3 of its thread is done early, 3 is shown; once 3 is claimed,
        // CreateNextTask comes back to 1 with its progress.
        std::erase_if(m_currentTasks, [&](const Task* other) { return other->Thread() == task.Thread(); });
        m_currentTasks.push_back(&task);
    }
    onTaskCompleted.Raise();
}

void TasksDomainController::CreateCurrentTasks() {
    for (int thread = 0; thread < kThreads; ++thread)
        if (std::none_of(m_currentTasks.begin(), m_currentTasks.end(),
                         [thread](const Task* task) { return task->Thread() == thread; }))
            CreateNextTask(thread);
}

void TasksDomainController::CreateNextTask(int thread) {
    for (const TaskDefinition& taskDef : *m_tasksData) {
        if (taskDef.thread != thread || IsCompleted(taskDef.id)) continue;
        Task* task = GetOrCreateTask(taskDef);
        // Without a watcher the next definition gets its chance. If none is left, the thread stays
        // empty.
        if (!task) continue;
        PutOnBoard(*task);
        return;
    }
}

void TasksDomainController::Retire(Task& task) {
    task.Shutdown();
    std::erase(m_currentTasks, &task);
    const auto running = std::find_if(m_allRunningTasks.begin(), m_allRunningTasks.end(),
                                      [&](const auto& each) { return each.get() == &task; });
    // Ownership moves and the task itself stays where it is, so pointers to it hold until
    // Shutdown.
    m_claimedTasks.push_back(std::move(*running));
    m_allRunningTasks.erase(running);
}

bool TasksDomainController::ClaimRewardAndCompleteTask(Task* task) {
    if (!task || !Contains(m_currentTasks, task) || !task->Completed()) return false;
    // Whoever hears of the reward finds it claimed.
    Retire(*task);
    // Must be noted before CreateNextTask, which would otherwise start the same definition again.
    m_completedTaskIds.push_back(task->Id());
    m_inventoryDC->AddReward(task->GetReward().get());
    CreateNextTask(task->Thread());
    return true;
}

void TasksDomainController::OverrideTaskData(const std::vector<int>& completedIds, const Amounts& current,
                                             const Amounts& running, const Amounts& currentTargets) {
    if (!m_tasksData) return;
    for (const int id : completedIds) {
        if (!FindDefinition(id) || IsCompleted(id)) continue;
        m_completedTaskIds.push_back(id);
        // Reset may already have started it.
        if (Task* task = FindRunning(id)) Retire(*task);
    }
    const auto restore = [this](int id, const BigAmount& progress) -> Task* {
        const TaskDefinition* taskDef = FindDefinition(id);
        Task* task = taskDef && !IsCompleted(id) ? GetOrCreateTask(*taskDef) : nullptr;
        if (task) task->OverrideProgress(progress);
        return task;
    };
    // What only counted may be done at once, and comes to the board by itself: not in place of what stood
    // there.
    for (const auto& [id, progress] : running) restore(id, progress);
    m_currentTasks.clear();
    for (const auto& [id, progress] : current)
        if (Task* task = restore(id, progress)) PutOnBoard(*task);
    for (const auto& [id, target] : currentTargets)
        if (Task* task = GetCurrentTask(id)) task->OverrideTarget(target);
    CreateCurrentTasks();    // of a thread that had come to its end, and has grown since
}
