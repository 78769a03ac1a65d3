/*
 * Takes a popup's opening and closing through the ViewController, which knows the popups that are
 * open. Opening registers the popup and shows it only when the controller calls back; closing
 * unregisters it first and then hides it. HidePopup and UnhidePopup leave the registration alone,
 * so a covered popup still counts as open.
 */
#include "presentation/PopupView.h"

#include "presentation/ViewController.h"
#include "presentation/widgets/BaseButton.h"

FIELDS(PopupView, HudView, optional(m_scrimButton), optional(bgTint), optional(bgOffset))

void PopupView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_scrimButton, [this] { OnBackClick(); });
}

void PopupView::SetViewActive(bool isActive, Done onComplete) {
    m_audioSystem->PostEvent(isActive ? AudioEvent::UI_POPUP_OPEN : AudioEvent::UI_POPUP_CLOSE);
    if (isActive) return Open(false, std::move(onComplete));
    m_viewController->UnregisterPopup(*this, false);
    HudView::SetViewActive(false, std::move(onComplete));
}

void PopupView::SetViewActiveImmediate(bool isActive, Done onComplete) {
    if (isActive) return Open(true, std::move(onComplete));
    m_viewController->UnregisterPopup(*this, true);
    HudView::SetViewActiveImmediate(false, std::move(onComplete));
}

void PopupView::Open(bool immediate, Done onComplete) {
    // A second request doesn't register again, but its callback still runs, possibly before the
    // popup can be seen.
    if (m_viewController->HasPopup(*this)) {    // it is open, or about to be
        if (onComplete) onComplete();
        return;
    }
    m_viewController->RegisterPopup(*this, immediate, [this, immediate, onComplete = std::move(onComplete)] {
        // The controller hears of the end first, so that whatever onComplete starts finds it up to
        // date.
        const Done done = [this, onComplete] {
            m_viewController->OnPopupAnimationComplete();
            if (onComplete) onComplete();
        };
        if (immediate)
            HudView::SetViewActiveImmediate(true, done);
        else
            HudView::SetViewActive(true, done);
    });
}

void PopupView::DeactivateImmediateAndRelease() {
    m_viewController->UnregisterPopup(*this, true);
    Release();
}

void PopupView::DeactivateImmediateReleaseAndEvict() {
    m_viewController->UnregisterPopup(*this, true);
    ReleaseAndEvict();
}

void PopupView::HidePopup(bool immediate) {
    // Calls HudView's version on purpose: the popup's own would unregister it and play the closing
    // sound.
    if (immediate)
        HudView::SetViewActiveImmediate(false);
    else
        HudView::SetViewActive(false);
}

void PopupView::UnhidePopup() {
    if (!IsDeactivating() || !GetObject().IsActive()) return HudView::SetViewActive(true);
    // Still on its way out: it turns round as soon as it is gone, or nobody would see any popup at all.
    HudView::SetViewActive(false, [this] {
        // Asked only now, since by the time it has gone another popup may lie on top, and then
        // this one has to stay hidden.
        if (m_viewController->IsTopPopup(*this)) HudView::SetViewActive(true);
    });
}
