/*
 * Runs the life of a step: Initialize stores the definition, lets OnInit measure and subscribe,
 * and closes at once what is done already; later Report and Complete pass changes on through the
 * callbacks.
 */
#include "liveops/tutorial/TutorialStep.h"

#include <limits>

bool TutorialStep::Initialize(const TutorialStepDefinition& definition, Callback onTaskUpdated,
                              Callback onTaskCompleted) {
    m_tutorialStepData = &definition;
    m_onTaskUpdated = std::move(onTaskUpdated);
    m_onTaskCompleted = std::move(onTaskCompleted);
    // Set before OnInit, which may replace it.
    m_target = definition.value;
    OnInit();
    if (!IsCompleted()) return true;
    Shutdown();
    return false;
}

void TutorialStep::Report() {
    m_completed = TargetReached();
    const bool isDone = m_completed;
    m_onTaskUpdated();
    if (isDone) Complete();
}

void TutorialStep::Complete() {
    m_completed = true;
    const Callback onTaskCompleted = m_onTaskCompleted;    // outlives the step
    onTaskCompleted();
}

// 999.6 becomes 1000. From 1e9 on the answer is the highest int, before the cast could overflow,
// so any target counts as reached there.
int TutorialStep::ToWhole(const BigAmount& amount) {
    return amount < 1e9 ? static_cast<int>(amount.Round().ToInt64()) : std::numeric_limits<int>::max();
}
