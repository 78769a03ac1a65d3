#pragma once

#include "presentation/widgets/BaseTileView.h"

class Slider;
class UILocalizedText;
struct TaskRenderData;

// A task's row: how far it is, what it brings, and either the way there or the button that claims it.
class TaskTileView : public Tile<TaskRenderData> {
protected:
    void Show(const TaskRenderData& data) override;
    void Update() override { UpdateState(); }

private:
    void UpdateState();

    BaseButton* m_goButton = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Slider* m_progressSlider = nullptr;
    UILocalizedText* m_progressLabel = nullptr;
    UILocalizedText* m_stageLabel = nullptr;
    Object* m_rewardLabel = nullptr;    // with its picture
    UILocalizedText* m_rewardQuantityLabel = nullptr;
    Object* m_completedLabel = nullptr;

    HAS_FIELDS(TaskTileView);
};
