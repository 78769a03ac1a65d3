/*
 * Creates an activity from its class, lets the current one exit, enters the new one and passes the
 * frame update to whichever is current. The change runs through callbacks: the old activity's exit
 * calls Enter, and the new activity's report calls HandleEntered, which alone sets
 * m_currentActivity. Activities that were left or refused stay in m_left until LateUpdate.
 */
#include "presentation/ActivityController.h"

#include "core/GameConstants.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pictures.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ToastController.h"

FIELDS(ActivityController, Component)

std::shared_ptr<Activity> ActivityController::Create(const ClassInfo& activityClass) {
    // Only direct subclasses pass: a class derived from another activity gives none.
    if (activityClass.Base() != &Activity::StaticClass()) return nullptr;
    const Services::Scope scope(GetScene().GetServices());
    std::unique_ptr<Typed> made = activityClass.Make();
    return std::shared_ptr<Activity>(static_cast<Activity*>(made.release()));
}

Activity* ActivityController::EnterActivity(const ClassInfo& activityClass, EntranceData data) {
    const std::shared_ptr<Activity> next = Create(activityClass);
    if (!next || !next->OnInit()) return nullptr;
    if (!m_currentActivity) {
        Enter(next, std::move(data));
        return next.get();
    }
    // A screen that is entered again replaces itself: the way back doesn't lead to it.
    const bool isRecorded = &m_currentActivity->GetClass() != &activityClass;
    Exit(*m_currentActivity, isRecorded,
         [this, next, data = std::move(data)](Activity&) { Enter(next, data); });
    return next.get();
}

void ActivityController::Exit(Activity& activity, bool isRecorded, Activity::Callback onExited) {
    if (isRecorded) m_activityTransitionController->TrackExitActivity(activity);
    m_toastController->HideRefusal();
    activity.OnActivityExit(std::move(onExited));
}

void ActivityController::Enter(const std::shared_ptr<Activity>& activity, EntranceData data) {
    const int frequency = m_gameConstants->UnloadUnusedAssetsEachStateFrequency;
    // A frequency of 3 frees pictures on every third entry; 0 or less turns this off.
    if (++m_activityEnterCounter >= frequency && frequency > 0) {
        m_activityEnterCounter = 0;
        m_pictures->FreeUnused();
    }
    if (activity->OnActivityEnter(std::move(data), [this, activity](Activity&) { HandleEntered(activity); }))
        return;
    m_left.push_back(activity);
    Exit(*activity, true, nullptr);
}

void ActivityController::HandleEntered(const std::shared_ptr<Activity>& activity) {
    // The old activity is kept in m_left because its code may still be running further up the call
    // stack.
    m_left.push_back(std::exchange(m_currentActivity, activity));
    m_activityTransitionController->TrackEnterActivity(*activity);
}

void ActivityController::Update() {
    // The local pointer holds the activity through OnUpdate, even if that call replaces the
    // current one.
    if (const std::shared_ptr<Activity> current = m_currentActivity) current->OnUpdate();
}
