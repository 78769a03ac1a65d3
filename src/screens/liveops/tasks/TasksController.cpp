/*
 * Links the task board to the rules of the tasks: it lists the current tasks, claims their rewards
 * and starts the way to what they ask. A claim is shown as a change of rows, while tasks that
 * change by themselves lead to a plain refill.
 */
#include "screens/liveops/tasks/TasksController.h"

#include "liveops/tasks/TasksDomainController.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/liveops/tutorial/ActionLinkExecutionController.h"

#include <algorithm>

FIELDS(TasksController, EntityController)

void TasksController::Initialize(HomeContext& home, Done onViewActive, Done onShutdown) {
    // Stored before Open, as ShowWay needs it as soon as the view can be tapped.
    m_homeContext = &home;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void TasksController::ShowData(TasksView& view) {
    m_subscriptions.Listen(view.onClaimRewardClicked,
                           [this](int task, const Object& button) { ClaimReward(task, button); });
    m_subscriptions.Listen(view.onActionLinkClicked, [this](int task) { ShowWay(task); });
    m_subscriptions.Listen(m_tasksDC->onTaskCompleted, [this] { FollowBoard(); });
    view.SetData(GetRenderData());
}

TasksView::Tasks TasksController::GetRenderData() const {
    TasksView::Tasks tasks;
    // The lookup holds the domain controller and not this object, so rows may still ask it after
    // this controller is gone.
    for (const Task* task : m_tasksDC->Tasks())
        tasks.push_back(TaskRenderData::Factory::Create(
            *task, [tasksDC = m_tasksDC.get()](int id) { return tasksDC->GetCurrentTask(id); }));
    return tasks;
}

// A task that was done behind the board may have taken the place of one that is shown.
void TasksController::FollowBoard() {
    const auto isShown = [this](const Task* task) { return m_view->Shows(task->Id()); };
    // With rows 1, 2, 3 and tasks 1, 2, 4, the 4 is not shown and the list is refilled. Mere
    // progress needs nothing here, as rows follow it themselves.
    if (!m_isClaiming && !std::ranges::all_of(m_tasksDC->Tasks(), isShown)) m_view->SetData(GetRenderData());
}

void TasksController::ClaimReward(int taskId, const Object& button) {
    Task* task = m_tasksDC->GetCurrentTask(taskId);
    // Taken before the claim, after which the task may no longer be the current one.
    const RewardPtr reward = task ? task->GetReward() : nullptr;
    // If completion is announced during the claim, FollowBoard must not refill the list: the
    // claimed row would be gone before it could fade.
    m_isClaiming = true;
    const bool isClaimed = m_tasksDC->ClaimRewardAndCompleteTask(task);
    m_isClaiming = false;
    if (!isClaimed) return;
    if (reward) m_rewardFlight->Show(*reward, button);
    m_view->SetCurrentTasks(GetRenderData());
}

void TasksController::ShowWay(int taskId) {
    if (const Task* task = m_tasksDC->GetCurrentTask(taskId))
        m_actionLinkExecution->Start(*m_homeContext, task->GetActionLink());
}
