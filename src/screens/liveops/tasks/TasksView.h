#pragma once

#include "presentation/HudView.h"
#include "presentation/IResetable.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/tasks/TaskRenderData.h"
#include "screens/liveops/tasks/TaskTileView.h"

class Rectangle;
class Tweens;

// The quest board of an event. What was claimed fades away, and the others move up before the next one comes.
class TasksView : public HudView, public IResetable {
public:
    using Tasks = std::vector<std::shared_ptr<TaskRenderData>>;

    int DefaultDepth() const override { return 100; }
    void SetData(const Tasks& tasks);
    bool Shows(int taskId) const;
    void SetCurrentTasks(const Tasks& tasks);    // is seen to change; nobody taps meanwhile
    void Reset() override {}

    Event<int, const Object&> onClaimRewardClicked;    // task id, and the button
    Event<int> onActionLinkClicked;                    // task id

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void FillTile(TaskTileView& tile, const std::shared_ptr<TaskRenderData>& task);
    void MoveUp(const Tasks& tasks, TaskTileView& claimed);

    Injected<Tweens> m_tweens;
    ScrollView* m_scroll = nullptr;
    Rectangle* m_layoutGroup = nullptr;
    TaskTileView* m_taskTemplate = nullptr;
    Object* m_noTasksLabel = nullptr;    // once all are done
    ScrollListProvider<TaskTileView> m_taskList;
    ScreenLock m_lock;    // while tiles move

    HAS_FIELDS(TasksView);
};
