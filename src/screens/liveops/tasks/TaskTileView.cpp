/*
 * Shows a task as a row. Show writes what stays the same for the data given, and UpdateState,
 * called from there and from each Update, follows the progress of the live task.
 */
#include "screens/liveops/tasks/TaskTileView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Slider.h"
#include "liveops/tasks/Task.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/tasks/TaskRenderData.h"

#include <algorithm>

FIELDS(TaskTileView, BaseTileView, optional(m_goButton), required(m_descriptionLabel),
       required(m_progressSlider), required(m_progressLabel), optional(m_stageLabel), required(m_rewardLabel),
       required(m_rewardQuantityLabel), required(m_completedLabel))

void TaskTileView::Show(const TaskRenderData& data) {
    if (m_goButton) m_goButton->ResetListener(data.onGoClicked);
    m_descriptionLabel->SetKey(data.description, data.descriptionParams);
    if (m_stageLabel)
        m_stageLabel->SetText(std::to_string(data.currentStage) + "/" + std::to_string(data.totalStages));
    m_rewardQuantityLabel->SetText(data.rewardQuantity.ToIdleString());
    UpdateState();
}

void TaskTileView::UpdateState() {
    const TaskRenderData* data = Data();
    const Task* task = data ? data->findTask() : nullptr;
    // With no data or no task left, the row stays as it was last drawn.
    if (!task) return;
    const bool isOver = data->allStagesCompleted, isClaimable = !isOver && task->Completed();
    // Progress 30 of 40 gives 0.75, and 50 of 40 is cut to 1. A finished task fills the slider
    // without any division.
    m_progressSlider->SetValue(
        isOver ? 1 : static_cast<float>(std::min(1.0, (task->Progress() / task->Target()).ToDouble())));
    m_progressLabel->SetText(isOver ? "" : idleNotation::OutOf(task->Progress(), data->targetValue));
    m_rewardLabel->SetActive(!isOver);
    m_completedLabel->SetActive(isOver);
    if (m_goButton) m_goButton->GetObject().SetActive(!isOver && !isClaimable);
    // While stages remain, a row with a go button shows that one until the reward can be claimed,
    // then this one. A row without it shows this button all the time, but it takes taps only once
    // claimable.
    m_button->GetObject().SetActive(!isOver && (isClaimable || !m_goButton));
    m_button->SetInteractable(isClaimable);
}
