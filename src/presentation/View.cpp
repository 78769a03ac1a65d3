#include "presentation/View.h"

#include "engine/scene/FieldPath.h"
#include "engine/ui/Canvas.h"
#include "presentation/ViewController.h"
#include "presentation/widgets/BaseButton.h"

#include <algorithm>

FIELDS(View, Component, optional(m_showHideAnim))

void View::OnInstantiateInit(ResourceHandlePtr handle, Done onReady) {
    m_wasReleased = m_isLeaving = m_deactivating = false;
    m_handle = std::move(handle);
    WireWidgets();
    m_viewController->RegisterView(*this);
    LoadRequiredAssets([this, onReady = std::move(onReady)] {
        m_viewController->UpdateViewSortingOrders();
        onReady();
    });
}

int View::SetDepth(int base) {
    // The file tells how its canvases lie over one another.
    std::vector<Canvas*> canvases = GetObject().AllBelow<Canvas>(true);
    std::ranges::stable_sort(canvases, {}, &Canvas::sortingOrder);
    for (size_t i = 0; i < canvases.size(); ++i) canvases[i]->sortingOrder = base + static_cast<int>(i);
    return static_cast<int>(canvases.size());
}

void View::SetViewActive(bool isActive, Done onComplete) { Change(isActive, false, std::move(onComplete)); }

void View::SetViewActiveImmediate(bool isActive, Done onComplete) {
    Change(isActive, true, std::move(onComplete));
}

void View::Change(bool isActive, bool isImmediate, Done onComplete) {
    if (!isActive) m_viewController->ForgetHiddenView(*this);    // it has no reason to come back
    if (GetObject().IsActive() == isActive) {
        if (onComplete) onComplete();
        return;
    }
    if (!isActive && m_deactivating) {
        if (onComplete) m_deactivatedCallbacks.push_back(std::move(onComplete));
        return;
    }
    m_deactivating = !isActive;
    const ObjRef<View> self = this;
    EndTransition(true);    // one that was coming and must go again
    if (!self) {            // and was released by somebody who has heard so
        if (onComplete && !isActive) onComplete();
        return;
    }

    if (isActive) {
        GetObject().SetActive(true);
        m_deactivatedCallbacks.clear();
        m_viewController->onViewBecomeVisible.Raise(*this);
    }
    if (isImmediate) {
        // It may have gone with an animation the last time.
        m_showHideAnim.Stop();
        if (isActive) m_showHideAnim.FastForward();
        return Finish(isActive, onComplete);
    }
    m_changeLock.Hold();
    m_transition = std::make_unique<Transition>(Transition{isActive, std::move(onComplete)});
    m_showHideAnim.Play(isActive, [this] { EndTransition(true); });
}

// Also when the animation didn't run to its end: the lock and whoever waits must never depend on that.
void View::EndTransition(bool isTold) {
    if (!m_transition) return;
    const std::unique_ptr<Transition> ended = std::move(m_transition);
    const ObjRef<View> self = this;               // somebody may release the view
    ScreenLock lock = std::move(m_changeLock);    // or begin the next change
    if (isTold) Finish(ended->isActive, ended->onComplete);
    lock.Release();
    if (isTold && self && ended->isActive) m_viewController->onViewActivationAnimationComplete.Raise(*this);
}

void View::Finish(bool isActive, const Done& onComplete) {
    if (!isActive) GetObject().SetActive(false);
    std::vector<Done> others;
    if (!isActive) others = std::exchange(m_deactivatedCallbacks, {});
    if (onComplete) onComplete();
    for (const Done& done : others) done();
}

void View::DeactivateAndRelease(Done onReleased) {
    m_isLeaving = true;
    SetViewActive(false, [this, onReleased = std::move(onReleased)] {
        Release();
        if (onReleased) onReleased();
    });
}

void View::DeactivateReleaseAndEvict() {
    m_isLeaving = true;
    SetViewActive(false, [this] { ReleaseAndEvict(); });
}

void View::GiveBack(bool evict) {
    if (std::exchange(m_wasReleased, true) || !m_handle || !m_handle->CanGoBack()) return;
    // Who waits for it to be gone hears so; who waited to see it doesn't.
    EndTransition(m_transition && !m_transition->isActive);
    m_showHideAnim.Stop();
    OnViewReleased.Raise(*this);
    OnViewReleased.Clear();    // whoever uses the view next has listeners of their own
    OnRelease();
    m_widgets.Clear();
    m_viewController->UnregisterView(*this);
    m_resourceLoader.Reset(false);
    if (const ResourceHandlePtr handle = std::exchange(m_handle, nullptr)) handle->Release(evict);
}

void View::OnEnd() {
    if (!m_wasReleased) GiveBack(true);    // destroyed with something that it stood on
}

void View::OnBackClick() { m_audioSystem->PostEvent(AudioEvent::UI_BACK_BUTTON); }

void View::ReSetButtonCallback(BaseButton* button, Done onClick) {
    if (button && onClick) button->ResetListener(std::move(onClick));
}

void View::ReSetButtonCallback(BaseButton* button, Done onClick, Done onInactiveClick,
                               std::function<void(bool)> onLongPress) {
    if (!button || !onClick || !onInactiveClick) return;
    button->ResetListener(std::move(onClick));
    button->ResetInactiveListener(std::move(onInactiveClick));
    button->ResetLongTapListener(std::move(onLongPress));
}

Object* View::GetChildObjectByName(std::string_view path) { return FindByFields(*this, path); }
