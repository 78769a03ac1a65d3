#pragma once

#include "core/MapObjectID.h"
#include "screens/home/HomeWidgetController.h"
#include "screens/liveops/tutorial/TutorialView.h"

class ActionLinkExecutionController;
class CoroutineController;
class EventNotifierSystem;
class ScreenLocker;
class TelemetryDispatch;
class Touches;
class TutorialDomainController;
class TutorialWay;

// Leads a new player through their first camp. The note says what to do, and a tap on it shows the way.
// Whoever does nothing for a while although they could is shown the note itself.
class TutorialController : public HomeWidgetOwner<TutorialView> {
public:
    void Show() override;
    void Hide() override;

private:
    void ShowData(TutorialView& view) override;
    void HandleStepCompleted(int step, const std::string& taskId);
    void Leave();
    void HandleHelpClicked();
    void GoOnHere();
    void Watch();
    bool IsHandFree() const;

    Injected<ActionLinkExecutionController> m_actionLinkExecution;
    Injected<CoroutineController> m_coroutineController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<ScreenLocker> m_screenLocker;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<Touches> m_touches;
    Injected<TutorialDomainController> m_tutorialDC;
    Injected<TutorialStepRenderData::Factory> m_renderDataFactory;
    Injected<TutorialWay> m_tutorialWay;

    MapObjectID m_place;    // where the last way led
    int m_timesHere = 0;    // without a pause
    int m_idleSeconds = 0;

    HAS_FIELDS(TutorialController);
};
