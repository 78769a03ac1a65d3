/*
 * Copies the current tutorial step and its sub-step into plain data for the note. Either may be
 * absent, and its fields then keep their defaults: an empty key and zero counts.
 */
#include "screens/liveops/tutorial/TutorialStepRenderData.h"

#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"

TutorialStepRenderData TutorialStepRenderData::Factory::Create() const {
    TutorialStepRenderData data;
    if (const TutorialStep* step = m_tutorialDC->CurrentStep()) {
        data.task = step->Definition().descriptionKey;
        data.taskCounter = step->Progress();
        data.taskTarget = step->Target();
    }
    if (const TutorialStep* subStep = m_tutorialDC->CurrentSubStep()) {
        data.subtask = subStep->Definition().descriptionKey;
        data.subtaskCounter = subStep->Progress();
        data.subtaskTarget = subStep->Target();
        data.subtaskCompleted = subStep->Completed();
        // A dialog step asks for nothing, so the view shows its text without a dash or counter.
        data.isSubtaskReason = subStep->Definition().type == TutorialStepType::DIALOG;
    }
    return data;
}
