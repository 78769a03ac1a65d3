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
class ViewController;
struct ActionLink;
class TutorialDomainController;
class TutorialWay;

// Leads a new player through their first camp. The note says what to do, and a tap on it shows the way.
// Whoever does nothing for a while although they could is shown the next thing itself, and may ignore it.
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
    void GoOnOnceBuilt();
    void Watch();
    void Hint(ActionLink way);
    int Patience() const;    // seconds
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
    Injected<ViewController> m_viewController;

    MapObjectID m_place;    // where the last way led
    int m_timesHere = 0;    // without a pause
    int m_idleSeconds = 0;
    bool m_knowsNote = false;            // it was pointed at
    bool m_isFollowingFinger = false;    // took the last hint, and waits for the next
    Subscriptions m_building;

    HAS_FIELDS(TutorialController);
};
