/*
 * Keeps a list of the activities that were left and turns each way back into a call to
 * EnterActivity. The ActivityController reports in turn: TrackExitActivity adds the screen being
 * left, and TrackEnterActivity announces the new one. NavigateBack takes its entry off the list
 * and sets m_skipNextTrack before it enters, so that the screen it leaves isn't added.
 */
#include "presentation/ActivityTransitionController.h"

#include "core/GameConstants.h"
#include "presentation/ActivityController.h"

#include <algorithm>

void ActivityTransitionController::NavigateBack(EntranceData overrideData) {
    if (m_activityHistory.empty()) return NavigateHome();
    ActivityTransition last = std::move(m_activityHistory.back());
    m_activityHistory.pop_back();
    if (overrideData) last.activityEnterData = std::move(overrideData);
    m_skipNextTrack = true;
    m_activityController->EnterActivity(*last.activityType, std::move(last.activityEnterData));
}

void ActivityTransitionController::NavigateBackTo(const ClassInfo& activityType, EntranceData overrideData) {
    const auto last = std::find_if(m_activityHistory.rbegin(), m_activityHistory.rend(),
                                   [&](const auto& entry) { return entry.activityType == &activityType; });
    // With A, B, C remembered and B wanted, count is 2: C is dropped and NavigateBack enters B. A
    // class that isn't found gives 0 and the oldest entry 1; both are entered directly.
    const auto count = static_cast<size_t>(m_activityHistory.rend() - last);    // up to and including it
    if (count <= 1) {
        ClearHistory();
        m_activityController->EnterActivity(activityType, std::move(overrideData));
        return;
    }
    RemoveHistoryEntriesFrom(count);
    NavigateBack(std::move(overrideData));
}

void ActivityTransitionController::NavigateHome() {
    if (const ClassInfo* home = ClassInfo::Find(m_gameConstants->ClientHomeButtonActivity))
        m_activityController->EnterActivity(*home);
}

void ActivityTransitionController::RemoveHistoryEntriesFrom(size_t index) {
    if (index < m_activityHistory.size()) m_activityHistory.resize(index);
}

std::string ActivityTransitionController::GetHistory() const {
    std::string text = "State History: ";
    for (const ActivityTransition& entry : m_activityHistory)
        text += std::string(entry.activityType->Name()) + ", ";
    const std::string_view current = m_currentActivity ? m_currentActivity->ClassName() : "null";
    return text + "\nCurrent Activity: " + std::string(current);
}

void ActivityTransitionController::TrackExitActivity(const Activity& activity) {
    if (!activity.RestoreOnNavigationBack() || std::exchange(m_skipNextTrack, false) || !m_currentActivity)
        return;
    // At the limit the oldest entry gives way: with a limit of 3, A, B, C become B, C, D.
    if (static_cast<int>(m_activityHistory.size()) >= m_gameConstants->MaxActivityTransitionHistory)
        m_activityHistory.erase(m_activityHistory.begin());
    // The data is asked for before OnActivityExit runs, so it describes the screen while it is
    // still up.
    m_activityHistory.push_back(
        {&m_currentActivity->GetClass(), m_currentActivity->GetActivityEntranceData()});
}

void ActivityTransitionController::TrackEnterActivity(Activity& activity) {
    m_currentActivity = &activity;
    onCurrentActivityChanged.Raise(activity.GetClass());
}
