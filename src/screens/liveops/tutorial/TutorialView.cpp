/*
 * Draws the tutorial note from a stored copy of the render data and moves it in and out. SetData
 * redraws at once, while NewTaskCreated first plays the note out and changes the text when it is
 * gone. Both store the data before drawing, so UnhideView can redraw from the latest state.
 */
#include "screens/liveops/tutorial/TutorialView.h"

#include "core/CoroutineController.h"
#include "presentation/ScreenLocker.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(TutorialView, View, required(m_showHideAnimation), required(m_helpButton), required(m_subtaskLabel),
       required(m_taskLabel), required(taskColor), required(completedTaskColor))

void TutorialView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_helpButton, Tell(AudioEvent::UI_TUTORIAL_PLATE_CLICK, onHelpButtonClicked));
}

void TutorialView::SetData(const TutorialStepRenderData& data) {
    m_renderData = data;
    UpdateView();
}

void TutorialView::NewTaskCreated(const TutorialStepRenderData& data) {
    m_renderData = data;
    constexpr float kSecondsToGo = 0.3f, kSecondsToCome = 0.7f;
    m_showHideAnimation->Play(kSecondsToGo, false, false, nullptr);
    // Steps often end with a popup, which cuts that short.
    m_change.Clear();
    // The delay equals the way out: the text changes after 0.3 s, and the note then takes 0.7 s to
    // come back. It is held in m_change so that hiding or releasing the view can drop it.
    m_change.Hold(m_coroutineController->DelayActionRealTime(
        [this] {
            UpdateView();
            m_showHideAnimation->Play(kSecondsToCome, true, false, nullptr);
        },
        kSecondsToGo));
}

void TutorialView::UpdateView() {
    m_subtaskLabel->GetObject().SetActive(!m_renderData.subtask.empty());
    // A reason has nothing to complete, so it keeps the task colour even when its step counts as
    // completed.
    const bool isDone = m_renderData.subtaskCompleted && !m_renderData.isSubtaskReason;
    m_subtaskLabel->color = isDone ? completedTaskColor : taskColor;
    if (m_renderData.isSubtaskReason)
        m_subtaskLabel->SetKey(m_renderData.subtask);
    else
        ShowTask(*m_subtaskLabel, m_renderData.subtask, m_renderData.subtaskCounter,
                 m_renderData.subtaskTarget);
    ShowTask(*m_taskLabel, m_renderData.task, m_renderData.taskCounter, m_renderData.taskTarget);
}

void TutorialView::ShowTask(UILocalizedText& label, const std::string& key, int counter, int target) {
    // The counter appears from a target of two on: 1 of 3 ends in "(1/3)", while a target of 0 or
    // 1 shows the text alone.
    if (target >= 2)
        label.SetKey("- {0} ({1}/{2})", {key, counter, target});
    else
        label.SetKey("- {0}", {key});
}

void TutorialView::HideView() {
    // A change still waiting would otherwise play the note in again after it was told to hide.
    m_change.Clear();
    m_showHideAnimation->Play(0.5f, false, false, [this] { SetViewActiveImmediate(false); });
}

void TutorialView::UnhideView() {
    UpdateView();
    SetViewActiveImmediate(true);
    m_showHideAnimation->Play(true);
}

void TutorialView::PointAtNote(bool isDark) {
    if (isDark)
        m_screenLocker->LockTutorial(m_helpButton->GetObject());
    else
        m_screenLocker->PointAt(m_helpButton->GetObject());
}

void TutorialView::OnRelease() {
    m_change.Clear();
    // PointAtNote may have locked the screen to this button, and that lock must not outlive the
    // note.
    m_screenLocker->UnlockTutorial();
    View::OnRelease();
}
