/*
 * Keeps the registered views sorted by default depth and runs a stack of popups over a still
 * picture of the screen. The first popup passes through RegisterPopup, perhaps a wait for a screen
 * fade, then FreezeScene and HandleFrameCached, which switches covered views off and calls the
 * waiting popup. The last one leaves through UnregisterPopup and EndPopups, which switches those
 * views on again and resumes rendering. Popups opened in between only change the stack, and
 * m_isFrameCached decides whether they may show at once or must wait.
 */
#include "presentation/ViewController.h"

#include "core/RenderController.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Interface.h"
#include "presentation/PopupView.h"
#include "presentation/TransitionView.h"

#include <algorithm>

namespace {
constexpr int kPopupDepth = 300;    // what lies below it stands still while popups are open
}

void ViewController::RegisterView(View& view) {
    // Inserting before the first deeper view keeps equal depths in order of arrival: with 100 and
    // 300 present, a new 100 goes between them.
    const auto above = std::ranges::find_if(
        m_views, [&](const View* other) { return other->DefaultDepth() > view.DefaultDepth(); });
    m_views.insert(above, &view);
}

void ViewController::UnregisterView(View& view) {
    std::erase(m_views, &view);
    std::erase(m_hiddenViews, &view);
    // A popup that is released without having been hidden must not leave the scene frozen.
    if (PopupView* popup = CastTo<PopupView>(&view)) UnregisterPopup(*popup, true);
}

void ViewController::EndLeaving() {
    // Runs over a copy, so that a Release that unregisters views can't upset the loop; the
    // Contains check skips those that went meanwhile.
    for (View* view : std::vector<View*>(m_views))
        if (Contains(m_views, view) && view->IsLeaving()) view->Release();
}

void ViewController::ForgetHiddenView(View& view) { std::erase(m_hiddenViews, &view); }

void ViewController::UpdateViewSortingOrders() {
    int layer = -1, count = 0;
    for (View* view : m_views) {
        if (view->DefaultDepth() > layer) {
            layer = view->DefaultDepth();
            count = 0;
        }
        // SetDepth's result moves the next view of the same layer up: if the first at 100 returns
        // 3, the second gets 103.
        count += view->SetDepth(layer + count);
    }
}

View* ViewController::GetView(const ClassInfo& viewClass) const {
    return FindBy(m_views, &viewClass, [](const View* view) { return &view->GetClass(); });
}

View* ViewController::GetFocusView(const std::vector<const ClassInfo*>& excluded) const {
    // The list ascends by depth, so the search from its end meets the topmost view first.
    for (auto view = m_views.rbegin(); view != m_views.rend(); ++view)
        if (!Contains(excluded, &(*view)->GetClass()) && (*view)->CanGainFocus() &&
            (*view)->GetObject().IsActive())
            return *view;
    return nullptr;
}

bool ViewController::HasPopup(const PopupView& popup) const { return Contains(m_popupStack, &popup); }

void ViewController::RegisterPopup(PopupView& popup, bool immediate, Done onReady) {
    if (!m_popupStack.empty()) {
        PopupView& top = *m_popupStack.back();
        m_popupStack.push_back(&popup);
        // A top popup that is already on its way out isn't told to hide as well.
        if (!top.IsDeactivating()) top.HidePopup(immediate);
        if (m_isFrameCached) return onReady();
        m_waiting.push_back({&popup, std::move(onReady)});
        return;
    }
    m_popupStack.push_back(&popup);
    m_waiting.push_back({&popup, std::move(onReady)});
    if (!IsFading()) return FreezeScene(immediate);
    // A cached frame with no other popup on the stack means that the closing fade still runs. It
    // is ended at once, so that the covered views and rendering are back before the next picture
    // is taken.
    if (m_isFrameCached) {    // the last popup of the screen before this one is still going
        m_backgroundTween.Stop();
        EndPopups();
    }
    // UnregisterPopup stops this wait when the last popup goes, so FreezeScene, which reads the
    // top of the stack, doesn't find it empty.
    m_fadeWait = m_scene->Run([this, immediate]() -> Routine {
        while (IsFading()) co_await NextFrame();
        FreezeScene(immediate);
    });
}

bool ViewController::IsFading() const {
    return std::ranges::any_of(m_views, [](const View* view) {
        return view->GetClass().IsA(TransitionFadeView::StaticClass()) && view->GetObject().IsActive();
    });
}

void ViewController::FreezeScene(bool immediate) {
    const PopupView& popup = *m_popupStack.back();
    FadeBackground({popup.ScrimTint(), popup.ScrimOffset()}, immediate ? 0 : popup.FadeInDuration(), nullptr);
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    m_interface->frozenBelow = kPopupDepth;    // a toast, or coins in flight, would stay in it
    m_renderController->PauseRendering(true, true, [this] { HandleFrameCached(); });
}

void ViewController::HandleFrameCached() {
    if (m_popupStack.empty()) return;    // closed before the picture was there
    m_isFrameCached = true;
    // Only active views below 300 that aren't leaving are switched off and remembered: one at 299
    // goes, one at 300 stays. Views still off from an earlier popup aren't active, so they aren't
    // listed twice.
    for (View* view : std::vector<View*>(m_views))
        if (view->GetObject().IsActive() && !view->IsDeactivating() && view->DefaultDepth() < kPopupDepth) {
            view->SetViewActiveImmediate(false);
            m_hiddenViews.push_back(view);
        }
    // What was covered meanwhile comes when it is uncovered.
    for (const Waiting& waiting : std::exchange(m_waiting, {}))
        if (IsTopPopup(*waiting.popup)) waiting.onReady();
}

void ViewController::UnregisterPopup(PopupView& popup, bool immediate) {
    // Makes a second call for the same popup harmless, such as the one from UnregisterView after a
    // normal close.
    if (!HasPopup(popup)) return;
    // Must be read before the erase. With A below B, closing B brings A back, while closing A
    // leaves B as it is.
    const bool wasTop = IsTopPopup(popup);
    std::erase(m_popupStack, &popup);
    std::erase_if(m_waiting, [&](const Waiting& waiting) { return waiting.popup == &popup; });
    if (!m_popupStack.empty()) {
        if (wasTop && m_isFrameCached) m_popupStack.back()->UnhidePopup();    // else it still waits
        return;
    }
    m_fadeWait.Stop();
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    const float seconds = immediate ? 0 : popup.FadeOutDuration();
    // Uses the same limit as FadeBackground, which doesn't call onComplete for so short a fade;
    // EndPopups has to be called directly here.
    if (seconds <= 0.01f) {
        m_backgroundTween.Stop();
        EndPopups();
    } else {
        // A tint of one and a colour offset of zero leave the picture's colours unchanged, so the
        // fade ends on what the live scene looks like.
        FadeBackground({{1, 1, 1, 1}, {0, 0, 0, 1}}, seconds, [this] { EndPopups(); });
    }
}

void ViewController::EndPopups() {
    m_isFrameCached = false;
    // Views are switched on before rendering resumes. Those unregistered in the meantime are
    // skipped.
    for (View* view : std::exchange(m_hiddenViews, {}))
        if (Contains(m_views, view)) view->SetViewActiveImmediate(true);
    m_renderController->ResumeRendering();
    m_renderController->ReleaseFps(this);
}

void ViewController::OnPopupAnimationComplete() { m_renderController->ReleaseFps(this); }

void ViewController::FadeBackground(const Grade& to, float seconds, Done onComplete) {
    // A stopped fade never reaches its onComplete. A popup opened during the closing fade thus
    // keeps EndPopups from waking the screen beneath it.
    m_backgroundTween.Stop();
    if (seconds <= 0.01f) return m_renderController->SetCachedFramebufferColor(to.tint, to.offset);
    // Starts from the present colours, so a fade that replaces another goes on without a jump.
    const Grade from{m_renderController->FrameTint(), m_renderController->FrameOffset()};
    // Counts time just as UIAnimation does: begun before a popup's animation and as long, it ends before it,
    // in the same frame. Whoever hears that the popup has gone finds the screen below awake.
    m_backgroundTween =
        m_scene->Run([this, from, to, seconds, onComplete = std::move(onComplete)]() -> Routine {
            const auto mix = [](const Color& a, const Color& b, float share) {
                return Color{a.r + (b.r - a.r) * share, a.g + (b.g - a.g) * share, a.b + (b.b - a.b) * share,
                             a.a + (b.a - a.a) * share};
            };
            for (float elapsed = 0; elapsed < seconds;) {
                // Eases in and out: a quarter of the time gives 0.0625 * 2.5, about 0.16 of the
                // way, and half the time gives 0.5.
                const float t = elapsed / seconds, share = t * t * (3 - 2 * t);
                m_renderController->SetCachedFramebufferColor(mix(from.tint, to.tint, share),
                                                              mix(from.offset, to.offset, share));
                elapsed += m_scene->Time().RealDelta();
                co_await NextFrame();
            }
            // The loop ends without having drawn a share of one, so the exact target is set here
            // before anyone is told.
            m_renderController->SetCachedFramebufferColor(to.tint, to.offset);
            if (onComplete) onComplete();
        });
}
