#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"
#include "presentation/Activity.h"

#include <memory>
#include <vector>

class ActivityTransitionController;
class GameConstants;
class Pictures;
class ToastController;

// Leaves the current activity and enters the next. Screens don't ask here but the transitions, which hide the
// change; only start-up enters directly.
class ActivityController : public Component {
public:
    // The new activity, or none if the class is no activity or refuses. It may become current later: when the
    // old one has left and the new one says that it is there.
    Activity* EnterActivity(const ClassInfo& activityClass, EntranceData data = nullptr);
    template <class T>
    T* EnterActivity(EntranceData data = nullptr) {
        return static_cast<T*>(EnterActivity(T::StaticClass(), std::move(data)));
    }

    Activity* CurrentActivity() const { return m_currentActivity.get(); }

protected:
    void Update() override;
    void LateUpdate() override { m_left.clear(); }

private:
    std::shared_ptr<Activity> Create(const ClassInfo& activityClass);
    void Exit(Activity& activity, bool isRecorded, Activity::Callback onExited);
    void Enter(const std::shared_ptr<Activity>& activity, EntranceData data);
    void HandleEntered(const std::shared_ptr<Activity>& activity);

    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<GameConstants> m_gameConstants;
    Injected<Pictures> m_pictures;
    Injected<ToastController> m_toastController;
    std::shared_ptr<Activity> m_currentActivity;
    std::vector<std::shared_ptr<Activity>> m_left;    // until nothing of theirs can be running any more
    int m_activityEnterCounter = 0;

    HAS_FIELDS(ActivityController);
};
