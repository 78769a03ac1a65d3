/*
 * Keeps the list of task rows and animates the change after a claim. SetData builds the list anew
 * at once; SetCurrentTasks fades the claimed row out and then lets MoveUp shift the remaining rows
 * and fade in new ones. The lock is held from the start of the fade until the last row has
 * arrived, and whatever breaks the animation off has to release it.
 */
#include "screens/liveops/tasks/TasksView.h"

#include "core/AsyncJobTracker.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "presentation/animation/LayoutElementAnimator.h"

#include <algorithm>

FIELDS(TasksView, HudView, required(m_scroll), required(m_layoutGroup), required(m_taskTemplate),
       required(m_noTasksLabel))

namespace {
int IdOf(const TaskTileView& tile) { return tile.Data()->id; }

template <class Part>
Part& GetOrAdd(Component& tile) {
    Part* part = tile.GetObject().Get<Part>();
    return part ? *part : tile.GetObject().Add<Part>();
}

constexpr float kFadeTime = 0.2f;
}    // namespace

void TasksView::WireWidgets() {
    HudView::WireWidgets();
    // The template is only there to be copied, and must not appear as a row itself.
    m_taskTemplate->GetObject().SetActive(false);
}

void TasksView::FillTile(TaskTileView& tile, const std::shared_ptr<TaskRenderData>& task) {
    // Handlers are put into the data before the tile gets it, because the tile reads them while it
    // is being filled.
    task->onClicked = Tell(onClaimRewardClicked, task->id, tile.ButtonObject());
    task->onGoClicked = Tell(onActionLinkClicked, task->id);
    tile.InitWidgets(task, m_resourceLoader);
}

void TasksView::SetData(const Tasks& tasks) {
    m_lock.Release();    // tiles that moved go with the list, and would never arrive
    m_taskList.Shutdown();
    m_taskList.Initialize(
        m_taskTemplate, static_cast<int>(tasks.size()),
        [&](TaskTileView& tile, int index) { FillTile(tile, tasks[index]); }, m_scroll);
    m_noTasksLabel->SetActive(tasks.empty());
}

bool TasksView::Shows(int taskId) const {
    return m_taskList.First([taskId](const TaskTileView& tile) { return IdOf(tile) == taskId; });
}

void TasksView::SetCurrentTasks(const Tasks& tasks) {
    // The claimed row is the first visible one whose id is not among the new tasks: rows 1, 2, 3
    // and tasks 2, 3, 4 give row 1. Rows that faded earlier stay in the list switched off, so they
    // have to be passed over.
    TaskTileView* claimed = m_taskList.First([&](const TaskTileView& tile) {
        return tile.GetObject().IsSwitchedOn() &&
               std::ranges::none_of(tasks, [&](const auto& task) { return task->id == IdOf(tile); });
    });
    // If the claimed task keeps its id, or an earlier move is still going on, there is nothing to
    // animate from, and the list is built anew.
    if (!claimed || m_lock.IsHeld()) return SetData(tasks);
    m_lock.Hold();
    m_tweens
        ->To(claimed, 0, 1, kFadeTime,
             [claimed](float time) {
                 // Halfway the row has a scale of 0.9 and an alpha of 0.5; at the end 0.8 and 0.
                 claimed->SetLocalScale(Vec3(1 - 0.2f * time));
                 GetOrAdd<CanvasGroup>(*claimed).alpha = 1 - time;
             })
        .SetEase(Ease::Linear)
        .OnComplete([this, tasks, claimed] { MoveUp(tasks, *claimed); });
}

void TasksView::MoveUp(const Tasks& tasks, TaskTileView& claimed) {
    std::vector<TaskTileView*> staying, coming;
    for (const std::shared_ptr<TaskRenderData>& task : tasks) {
        TaskTileView* tile =
            m_taskList.First([&](const TaskTileView& shown) { return IdOf(shown) == task->id; });
        // A row that stays keeps the data it was filled with; only tasks without a row get a new
        // one.
        if (tile)
            staying.push_back(tile);
        else if (TaskTileView* added =
                     m_taskList.AddItem([&](TaskTileView& next, int) { FillTile(next, task); }))
            coming.push_back(added);
    }
    // First laid out with the claimed row still in its place, so that the positions remembered
    // next are those the player sees. Only then is that row switched off and the layout rebuilt,
    // which gives the places to move to.
    layout::RebuildNow(*m_layoutGroup);
    for (TaskTileView* tile : staying) GetOrAdd<LayoutElementAnimator>(*tile).PreserveLayoutPosition();
    claimed.GetObject().SetActive(false);
    m_noTasksLabel->SetActive(tasks.empty());
    layout::RebuildNow(*m_layoutGroup);

    constexpr float kSpeed = 10;
    // Two rows that stay and one that comes make three jobs, and the lock goes after the third.
    // The view may be gone by then, hence the reference that is checked.
    const AsyncJobTracker moves(static_cast<int>(staying.size() + coming.size()), [self = ObjRef(this)] {
        if (self) self->m_lock.Release();
    });
    for (TaskTileView* tile : staying)
        GetOrAdd<LayoutElementAnimator>(*tile).RestoreLayoutPosition(kSpeed, moves.Success());
    for (TaskTileView* tile : coming) {
        auto& group = GetOrAdd<CanvasGroup>(*tile);
        // Hidden at once, or the new row could be seen in full before its fade starts.
        group.alpha = 0;
        m_tweens->To(tile, 0, 1, kFadeTime, [&group](float time) { group.alpha = time; })
            .SetEase(Ease::Linear)
            .OnComplete(moves.Success());
    }
}

void TasksView::OnRelease() {
    m_lock.Release();    // in the middle of it, nothing would end any more
    m_taskList.Shutdown();
    HudView::OnRelease();
}
