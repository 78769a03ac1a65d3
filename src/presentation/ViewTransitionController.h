#pragma once

#include "engine/base/Enum.h"
#include "engine/scene/ObjRef.h"
#include "presentation/ActivityController.h"

#include <array>
#include <functional>

class CoroutineController;
class TransitionView;
class ViewProvider;

ENUM(TransitionType, NoTransition, LoadingScreen, Fade)

// Changes screens behind something that covers them. The new screen opens it when it is ready
// (EntityController::EntityInitializeFinish).
class ViewTransitionController {
public:
    using Done = std::function<void()>;
    void Initialize(Done onReady);    // loads the views

    template <class T>
    void EnterActivity(EntranceData data = nullptr, TransitionType type = TransitionType::Fade) {
        EnterActivity(T::StaticClass(), std::move(data), type);
    }
    void EnterActivity(const ClassInfo& activityClass, EntranceData data, TransitionType type);
    void NavigateBack(TransitionType type);
    // Runs the change once it is covered, and whoever it enters opens the cover. One at a time: until then,
    // another one is refused, and nobody else opens it.
    void ChangeBehind(TransitionType type, Done change);

    // Without such a view: an error line, and nobody is called.
    void ShowTransition(TransitionType type, Done onCovered = nullptr);
    void HideTransition(TransitionType type, Done onOpened = nullptr);
    void HideAllTransitions(Done onOpened = nullptr);    // told at once, if there is none to open
    void ShowLoadingScreen();                            // the start screen, once a run

private:
    TransitionView* Find(TransitionType type) const;

    Injected<ActivityController> m_activityController;
    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<CoroutineController> m_coroutineController;
    Injected<ViewProvider> m_viewProvider;
    std::array<ObjRef<TransitionView>, EnumCount<TransitionType>()> m_transitions;
    bool m_isChanging = false;    // and nobody has left yet
};
