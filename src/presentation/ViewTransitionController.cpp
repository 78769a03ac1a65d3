/*
 * Covers the screen with a loading or fade view, runs a change behind it and opens it again. Both
 * views are loaded once in Initialize and kept by transition type. EnterActivity and NavigateBack
 * go through ChangeBehind, whose m_isChanging flag refuses a second change and keeps the cover
 * shut until the first has run.
 */
#include "presentation/ViewTransitionController.h"

#include "core/AsyncJobTracker.h"
#include "core/CoroutineController.h"
#include "engine/base/Log.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/LoadingView.h"
#include "presentation/ViewProvider.h"

void ViewTransitionController::Initialize(Done onReady) {
    if (!m_viewProvider->HasViews()) return onReady();
    // The count must match the GetView calls below, since onReady waits for one success from each.
    const AsyncJobTracker jobs(2, std::move(onReady));
    const auto keep = [this, done = jobs.Success()](TransitionType type) {
        return [this, type, done](auto view) {
            m_transitions[static_cast<size_t>(type)] = view.Keep();
            done();
        };
    };
    m_viewProvider->GetView<LoadingView>(keep(TransitionType::LoadingScreen));
    m_viewProvider->GetView<TransitionFadeView>(keep(TransitionType::Fade));
}

TransitionView* ViewTransitionController::Find(TransitionType type) const {
    return m_transitions[static_cast<size_t>(type)].get();
}

void ViewTransitionController::ShowTransition(TransitionType type, Done onCovered) {
    TransitionView* view = Find(type);
    if (!m_viewProvider->HasViews()) {    // nobody looks
        if (onCovered) onCovered();
        return;
    }
    if (!view) return LogError(this, "Transition view ({}) not ready for Show call.", EnumName(type));
    view->Initialize();
    view->SetViewActive(true, std::move(onCovered));
}

void ViewTransitionController::HideTransition(TransitionType type, Done onOpened) {
    TransitionView* view = Find(type);
    // While a change is pending the cover stays shut, yet the caller is still told at once.
    if (view && !m_isChanging) return view->Close(std::move(onOpened));
    if (onOpened) onOpened();
}

void ViewTransitionController::HideAllTransitions(Done onOpened) {
    std::vector<TransitionView*> open;
    for (const ObjRef<TransitionView>& view : m_transitions)
        if (view && view->GetObject().IsActive() && !m_isChanging) open.push_back(view.get());
    const AsyncJobTracker jobs(static_cast<int>(open.size()), std::move(onOpened));
    for (TransitionView* view : open) view->Close(jobs.Success());
}

void ViewTransitionController::ShowLoadingScreen() {
    HideAllTransitions();
    ShowTransition(TransitionType::LoadingScreen);
}

void ViewTransitionController::ChangeBehind(TransitionType type, Done change) {
    if (m_isChanging) return;    // a second finger
    // Set only if ShowTransition can call back; with the view missing, the flag would stay set and
    // block each later change. It is set before the call because without an interface the callback
    // runs inside it.
    m_isChanging = !m_viewProvider->HasViews() || Find(type);
    ShowTransition(type, [this, change = std::move(change)] {
        // Cleared before the change, which may itself want to open the cover or start another
        // change.
        m_isChanging = false;
        change();
    });
}

void ViewTransitionController::EnterActivity(const ClassInfo& activityClass, EntranceData data,
                                             TransitionType type) {
    if (type == TransitionType::NoTransition) {
        m_activityController->EnterActivity(activityClass, std::move(data));
        return;
    }
    // The class is held by reference until the screen is covered, so it must outlive this call.
    ChangeBehind(type, [this, &activityClass, data = std::move(data), type] {
        // If the activity isn't entered, no new screen will open the cover, so it is opened here.
        if (!m_activityController->EnterActivity(activityClass, data)) HideTransition(type);
    });
}

void ViewTransitionController::NavigateBack(TransitionType type) {
    if (type == TransitionType::NoTransition) return m_activityTransitionController->NavigateBack();
    ChangeBehind(type, [this, type] {
        m_activityTransitionController->NavigateBack();
        // The cover opens a frame after the step back; if another change has begun by then,
        // HideTransition leaves it shut.
        m_coroutineController->DelayActionOneFrame([this, type] { HideTransition(type); });
    });
}
