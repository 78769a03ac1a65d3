#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <vector>

class ClassInfo;
class Interface;
class PopupView;
class RenderController;
class Scene;
class View;

// Knows every view that is in use. It lays them over one another by their layers, and stacks popups: while
// one is open, the scene and all panels stand still behind it as a blurred picture, and only the topmost
// popup is seen.
class ViewController {
public:
    View* GetView(const ClassInfo& viewClass) const;    // the first of exactly that class
    // The topmost that is seen and may have the player's attention.
    View* GetFocusView(const std::vector<const ClassInfo*>& excluded = {}) const;
    const std::vector<View*>& Views() const { return m_views; }    // by layer, then as they came

    Event<View&> onViewBecomeVisible;                  // it is switched on, and begins to come
    Event<View&> onViewActivationAnimationComplete;    // it stands there

    // Gives back at once whatever is on its way out. Before the camp changes: what has shown the old one
    // knows nothing of the next.
    void EndLeaving();

    // By the views themselves.
    void RegisterView(View& view);
    void UnregisterView(View& view);
    void UpdateViewSortingOrders();
    void ForgetHiddenView(View& view);    // it doesn't come back with the last popup's end

    // By popups. The callback says that the popup may show itself: the first one waits until the picture
    // behind it is taken, without it. None is taken of a screen that is still fading in.
    using Done = std::function<void()>;
    void RegisterPopup(PopupView& popup, bool immediate, Done onReady);
    void UnregisterPopup(PopupView& popup, bool immediate);
    void OnPopupAnimationComplete();
    bool HasPopup(const PopupView& popup) const;
    bool IsPopupOpen() const { return !m_popupStack.empty(); }
    bool IsTopPopup(const PopupView& popup) const {
        return !m_popupStack.empty() && m_popupStack.back() == &popup;
    }

private:
    struct Grade {    // what the picture behind a popup is multiplied with, and what is added to it
        Color tint, offset;
    };
    bool IsFading() const;
    void FreezeScene(bool immediate);
    void HandleFrameCached();
    void FadeBackground(const Grade& to, float seconds, Done onComplete);
    void EndPopups();

    Injected<Interface> m_interface;
    Injected<RenderController> m_renderController;
    Injected<Scene> m_scene;
    std::vector<View*> m_views;
    std::vector<PopupView*> m_popupStack;    // the last is the top
    std::vector<View*> m_hiddenViews;        // switched off as long as a popup is open

    struct Waiting {
        PopupView* popup;
        Done onReady;
    };
    std::vector<Waiting> m_waiting;    // for the picture
    bool m_isFrameCached = false;
    RoutineHandle m_backgroundTween;
    RoutineHandle m_fadeWait;
};
