#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/Activity.h"

#include <string>
#include <vector>

class ActivityController;
class GameConstants;

// An activity that was left, and how to enter it again.
struct ActivityTransition {
    const ClassInfo* activityType;
    EntranceData activityEnterData;
};

// Remembers the screens that were left, so that "back" leads through them, each as it was. The camp is where
// every way back ends.
class ActivityTransitionController {
public:
    // Enters the screen before this one, or the camp if there is none. Data that is given replaces what was
    // remembered.
    void NavigateBack(EntranceData overrideData = nullptr);
    // The same, but back to the last screen of that class. It is entered afresh if nothing lies before it.
    void NavigateBackTo(const ClassInfo& activityType, EntranceData overrideData = nullptr);
    void NavigateHome();

    void ClearHistory() { m_activityHistory.clear(); }
    void RemoveHistoryEntriesFrom(size_t index);
    const std::vector<ActivityTransition>& History() const { return m_activityHistory; }    // oldest first
    std::string GetHistory() const;                                                         // for people

    Activity* CurrentActivity() const { return m_currentActivity; }
    Event<const ClassInfo&> onCurrentActivityChanged;

    // By the ActivityController alone.
    void TrackExitActivity(const Activity& activity);
    void TrackEnterActivity(Activity& activity);

private:
    Injected<ActivityController> m_activityController;
    Injected<GameConstants> m_gameConstants;
    std::vector<ActivityTransition> m_activityHistory;
    Activity* m_currentActivity = nullptr;
    bool m_skipNextTrack = false;    // the screen that "back" leaves isn't remembered
};
