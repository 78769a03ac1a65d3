/*
 * Shows the current tutorial task and an optional subtask on a plate that slides or fades through
 * one animation. New data is first stored in m_renderData, and UpdateView draws from there, either
 * at once or in the middle of the change from one task to the next. The view can also lock the
 * screen onto its help button, and it lifts that lock when it is released.
 */
#include "screens/liveops/guidance/TutorialView.h"

#include "presentation/ScreenLocker.h"
#include "presentation/animation/UIAnimation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(TutorialView, View, required(m_showHideAnimation), required(m_helpButton), required(m_subtaskLabel),
       required(m_taskLabel), required(taskColor), required(completedTaskColor))

void TutorialView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_helpButton, [this] {
        m_audioSystem->PostEvent(AudioEvent::UI_TUTORIAL_PLATE_CLICK);
        onHelpButtonClicked.Raise();
    });
}

void TutorialView::SetData(const TutorialStepRenderData& data) {
    m_renderData = data;
    UpdateView();
}

void TutorialView::NewTaskCreated(const TutorialStepRenderData& data) {
    m_renderData = data;
    // The labels change only in the callback, once the plate is hidden, so the old task never
    // turns into the new one in plain sight. UpdateView reads the member, so it draws whatever
    // data is newest by then.
    m_showHideAnimation->Play(0.3f, false, false, [this] {
        UpdateView();
        m_showHideAnimation->Play(0.7f, true, false, nullptr);
    });
}

void TutorialView::UpdateView() {
    m_subtaskLabel->GetObject().SetActive(!m_renderData.subtask.empty());
    // An empty subtask only hides its label; the old text and colour stay on it unseen.
    if (!m_renderData.subtask.empty()) {
        ShowTask(*m_subtaskLabel, m_renderData.subtask, m_renderData.subtaskCounter,
                 m_renderData.subtaskTarget);
        m_subtaskLabel->color = m_renderData.subtaskCompleted ? completedTaskColor : taskColor;
    }
    ShowTask(*m_taskLabel, m_renderData.task, m_renderData.taskCounter, m_renderData.taskTarget);
}

void TutorialView::ShowTask(UILocalizedText& label, const std::string& key, int counter, int target) {
    // The counter appears from a target of two up: counter 1 of target 3 ends in "(1/3)", while a
    // target of 1 or 0 shows the task alone.
    if (target >= 2)
        label.SetKey("- {0} ({1}/{2})", {key, counter, target});
    else
        label.SetKey("- {0}", {key});
}

void TutorialView::HideView() {
    // The view is switched off only after the animation has ended; done earlier, the hiding would
    // not be seen. UnhideView goes the other way round and switches it on first.
    m_showHideAnimation->Play(0.5f, false, false, [this] { SetViewActiveImmediate(false); });
}

void TutorialView::UnhideView() {
    SetViewActiveImmediate(true);
    m_showHideAnimation->Play(true);
}

void TutorialView::PointAtNote() { m_screenLocker->LockTutorial(m_helpButton->GetObject()); }

void TutorialView::OnRelease() {
    // Undoes the lock of PointAtNote, which nothing else in this class lifts. It runs even if no
    // lock was set.
    m_screenLocker->UnlockTutorial();
    View::OnRelease();
}
