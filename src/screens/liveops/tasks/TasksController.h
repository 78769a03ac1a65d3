#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/tasks/TasksView.h"

class ActionLinkExecutionController;
class RewardFlight;
class TasksDomainController;
struct HomeContext;

// The panel of a campaign that has tasks instead of orders: claims rewards, and shows the way to what is
// asked.
class TasksController : public PanelOwner<TasksView> {
public:
    void Initialize(HomeContext& home, Done onViewActive, Done onShutdown);

private:
    void ShowData(TasksView& view) override;
    void FollowBoard();
    void ClaimReward(int taskId, const Object& button);
    void ShowWay(int taskId);
    TasksView::Tasks GetRenderData() const;

    Injected<ActionLinkExecutionController> m_actionLinkExecution;
    Injected<RewardFlight> m_rewardFlight;
    Injected<TasksDomainController> m_tasksDC;
    HomeContext* m_homeContext = nullptr;
    bool m_isClaiming = false;    // then the view is about to show the next task

    HAS_FIELDS(TasksController);
};
