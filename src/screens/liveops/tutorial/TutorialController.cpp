/*
 * Runs the tutorial's note on the screen and decides when to help. ShowData ties it to the
 * domain's progress, to the results of the link execution and to a watch that ticks every second.
 * A click on help leads the player at once and may go on at the same place, while a long enough
 * pause brings only a hint. Both ask TutorialWay for the next link. Once the tutorial is
 * completed, Leave ends it.
 */
#include "screens/liveops/tutorial/TutorialController.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "engine/input/Touches.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "liveops/tutorial/TutorialStep.h"
#include "liveops/tutorial/TutorialWay.h"
#include "presentation/ScreenLocker.h"
#include "presentation/ViewController.h"
#include "screens/liveops/tutorial/ActionLinkExecutionController.h"

FIELDS(TutorialController, EntityController)

void TutorialController::ShowData(TutorialView& view) {
    m_subscriptions.Listen(view.onHelpButtonClicked, [this] { HandleHelpClicked(); });
    m_subscriptions.Listen(m_tutorialDC->onTaskProgressUpdated, [this] {
        if (m_tutorialDC->TutorialCompleted()) return Leave();
        m_view->SetData(m_renderDataFactory->Create());
    });
    m_subscriptions.Listen(m_tutorialDC->onStepCompleted, [this](int step, const std::string& taskId) {
        HandleStepCompleted(step, taskId);
    });
    m_subscriptions.Listen(m_actionLinkExecution->onCompleted, [this] {
        if (m_place.type == MapObjectType::Bonfire)
            GoOnOnceBuilt();
        else
            GoOnHere();
    });
    m_subscriptions.Listen(m_actionLinkExecution->onHintTaken, [this] { m_isFollowingFinger = true; });
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated, [this](float) {
        if (m_touches->All().empty()) return;
        // While the locker is pointing, Watch keeps the count at zero, so the tap that takes a
        // hint doesn't end the following. A touch after at least one counted second does.
        if (std::exchange(m_idleSeconds, 0) > 0) m_isFollowingFinger = false;    // else a double tap
        m_building.Clear();
    });
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { Watch(); }, 1));
    view.SetData(m_renderDataFactory->Create());
}

void TutorialController::Show() {
    if (m_view) m_view->UnhideView();
}

void TutorialController::Hide() {
    if (m_view) m_view->HideView();
}

void TutorialController::HandleStepCompleted(int step, const std::string& taskId) {
    // Sent before the check for completion, so the last step is reported too.
    m_telemetry->SendObject(FunnelStep{step, taskId});
    m_idleSeconds = 0;
    if (m_tutorialDC->TutorialCompleted()) return Leave();
    m_view->NewTaskCreated(m_renderDataFactory->Create());
}

// For good: no other camp needs it.
void TutorialController::Leave() {
    m_view.Keep()->DeactivateReleaseAndEvict();
    Shutdown();
}

void TutorialController::HandleHelpClicked() {
    const TutorialStep* step = m_tutorialDC->CurrentStep();
    if (!step) return;
    // Where there is nothing to do yet, the goal itself is worth a look.
    std::optional<ActionLink> way = m_tutorialWay->Next();
    if (!way) way = step->GetActionLink();
    // Noted before the link is moved away, for GoOnHere to compare the next one with. A link
    // without a map object leaves a default id.
    m_place = way && way->mapObjectId ? *way->mapObjectId : MapObjectID{};
    m_timesHere = 0;
    m_actionLinkExecution->Start(*m_homeContext, std::move(way));
}

// One level of a mine is seldom enough. But nobody is held for long, and a sale leaves nothing to sell.
void TutorialController::GoOnHere() {
    if (m_place.type == MapObjectType::Storage) return;
    constexpr int kMostTimes = 5;
    std::optional<ActionLink> way = m_tutorialWay->Next();
    // The count rises first, whatever the other conditions say. Help starts the first round at 0;
    // completions 1 to 4 may start another, and the fifth stops, which makes five rounds at most.
    if (++m_timesHere < kMostTimes && way && way->mapObjectId && *way->mapObjectId == m_place &&
        !way->viewElementName.empty())
        m_actionLinkExecution->Start(*m_homeContext, std::move(way));
}

// What a plan brings rises out of the ground first. Whoever has taken up something else isn't called back.
void TutorialController::GoOnOnceBuilt() {
    constexpr float kSeconds = 4;
    // Drops an earlier wait, so only one is pending. A touch in the meantime clears it as well,
    // and the hand must still be free when the time is up.
    m_building.Clear();
    const auto goOn = WhileHere([this] {
        if (IsHandFree()) GoOnHere();
    });
    m_building.Hold(m_coroutineController->DelayActionRealTime(goOn, kSeconds));
}

// Every second.
void TutorialController::Watch() {
    m_idleSeconds = IsHandFree() ? m_idleSeconds + 1 : 0;
    // If there is no next way the count isn't reset, so the hint comes at the first tick that
    // finds one.
    if (m_idleSeconds < Patience()) return;
    if (std::optional<ActionLink> way = m_tutorialWay->Next()) {
        m_idleSeconds = 0;
        Hint(std::move(*way));
    }
}

// In seconds: steps 0 to 5 wait 15, from step 6 on it is 30. Following the finger comes before
// both, with 4.
int TutorialController::Patience() const {
    constexpr int kFirstSteps = 6, kAtFirst = 15, kLater = 30, kWhileFollowing = 4;
    return m_isFollowingFinger                              ? kWhileFollowing
           : m_tutorialDC->CurrentStepIndex() < kFirstSteps ? kAtFirst
                                                            : kLater;
}

void TutorialController::Hint(ActionLink way) {
    // The exchange runs only at step 0, so the first hint there is true and a second one false.
    const bool isFirst = m_tutorialDC->CurrentStepIndex() == 0 && !std::exchange(m_knowsNote, true);
    if (isFirst || m_tutorialDC->CurrentStep()->Definition().type == TutorialStepType::DIALOG)
        m_view->PointAtNote(isFirst);
    else
        m_actionLinkExecution->Hint(*m_homeContext, std::move(way));
}

// A finger already on the screen counts as busy, which keeps Watch from adding a hint on top of
// it.
bool TutorialController::IsHandFree() const {
    return !m_tutorialDC->TutorialDisabled() && !m_screenLocker->IsScreenLocked() &&
           !m_screenLocker->IsPointing() && !m_viewController->IsPopupOpen() &&
           m_view->GetObject().IsActive();
}
