#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "presentation/ScreenLocker.h"
#include "presentation/animation/UIAnimationGroup.h"
#include "presentation/resources/ResourceLoader.h"
#include "presentation/sound/AudioSystem.h"

#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

class BaseButton;
class ViewController;

// The visible part of a screen, panel or popup. It never asks the rules of the game: it shows what its
// controller gives it and tells of taps. Used again, it puts back in OnRelease what it has filled or opened;
// what hangs on its widgets ends by itself. A popup switches off all views below it, and a routine that runs
// on them (Run) is gone for good. So never hang on one what must happen, like an unlock or a callback: let
// the scene run it, "m_widgets.Hold(m_coroutineController->DelayAction(...))".
class View : public Component {
public:
    using Done = std::function<void()>;

    // The layer it lies on: 0 screens, 100 panels, 200 the main menu, 250 overlays of the map, 300 popups,
    // 400 popups over popups, 500 flying rewards and transitions, 600 toasts and messages.
    virtual int DefaultDepth() const { return 0; }
    virtual bool CanGainFocus() const { return true; }

    // What must be there before anybody sees the view. Calls back when it is.
    virtual void LoadRequiredAssets(Done onLoaded) { onLoaded(); }

    // Comes or goes with its animations ("showHide" in its file); no finger reaches the screen meanwhile. A
    // view that is on its way out can't be called back: the wish to show it is answered at once, and it goes.
    // Everybody who wishes it away is told when it is gone, and who wishes to see it when it stands there, or
    // has to go before.
    virtual void SetViewActive(bool isActive, Done onComplete = nullptr);
    virtual void SetViewActiveImmediate(bool isActive, Done onComplete = nullptr);

    // Back to where views wait for their next use, or to the end (evict). Its release raises OnViewReleased,
    // for those who have subscribed since it was made or used again.
    void Release() { GiveBack(false); }
    void ReleaseAndEvict() { GiveBack(true); }
    void DeactivateAndRelease(Done onReleased = nullptr);    // goes first
    void DeactivateReleaseAndEvict();
    Event<View&> OnViewReleased;

    float FadeInDuration() const { return m_showHideAnim.Duration(true); }
    float FadeOutDuration() const { return m_showHideAnim.Duration(false); }
    bool IsDeactivating() const { return m_deactivating; }    // on its way out, or hidden
    bool WasReleased() const { return m_wasReleased; }
    bool IsLeaving() const { return m_isLeaving; }    // will release itself

    // The object at the end of a path of fields, for scripts and guidance: "m_sellWidget.m_sellButton". Views
    // with names of their own add them here.
    virtual Object* GetChildObjectByName(std::string_view path);

    // What most buttons do: click, and tell. What is told by reference must outlive the button.
    template <class... Values>
    Done Tell(const Event<Values...>& event, std::type_identity_t<Values>... values) {
        return Tell(AudioEvent::UI_BUTTON_CLICK, event, std::forward<Values>(values)...);
    }
    template <class... Values>
    Done Tell(AudioEvent sound, const Event<Values...>& event, std::type_identity_t<Values>... values) {
        return [this, sound, &event, told = std::tuple<Values...>(std::forward<Values>(values)...)] {
            m_audioSystem->PostEvent(sound);
            std::apply([&event](auto&... each) { event.Raise(each...); }, told);
        };
    }

    // By the ViewProvider: makes the instance ready, still hidden.
    void OnInstantiateInit(ResourceHandlePtr handle, Done onReady);
    // By the ViewController: gives the view's canvases the orders from this one on, and answers how many they
    // are.
    int SetDepth(int base);

protected:
    virtual void WireWidgets() {}    // listen to the widgets here; call the base first
    virtual void OnBackClick();      // sounds
    virtual void OnRelease() {}

    // Whoever listened to the button before does so no more. Without a button, nothing happens.
    void ReSetButtonCallback(BaseButton* button, Done onClick);
    void ReSetButtonCallback(BaseButton* button, Done onClick, Done onInactiveClick,
                             std::function<void(bool)> onLongPress = nullptr);
    // For a button whose listener says why not while it is grey: it knocks then instead of clicking.
    void TellAlsoWhenGrey(BaseButton* button, const Event<>& event) {
        ReSetButtonCallback(button, Tell(event), Tell(AudioEvent::UI_REFUSED, event));
    }

    void OnEnd() override;

    ResourceLoader m_resourceLoader;    // for all that the view shows
    Injected<AudioSystem> m_audioSystem;
    Injected<ViewController> m_viewController;
    UIAnimationGroup m_showHideAnim;
    Subscriptions m_widgets;    // end with the release

private:
    void Change(bool isActive, bool isImmediate, Done onComplete);
    void Finish(bool isActive, const Done& onComplete);
    void EndTransition(bool isTold);
    void GiveBack(bool evict);

    ResourceHandlePtr m_handle;
    bool m_wasReleased = false;
    bool m_isLeaving = false;
    bool m_deactivating = false;
    std::vector<Done> m_deactivatedCallbacks;

    struct Transition {    // an animated change under way
        bool isActive = false;
        Done onComplete;
    };
    std::unique_ptr<Transition> m_transition;
    ScreenLock m_changeLock;    // as long as it takes

    HAS_FIELDS(View);
};

// A controller's hold on its view: gives it back when it is dropped, unless the view is about to do so
// itself.
template <class V>
class ViewPtr {
public:
    ViewPtr() = default;
    ViewPtr(std::nullptr_t) {}
    explicit ViewPtr(V* view) : m_view(view) {}
    ViewPtr(ViewPtr&& other) noexcept : m_view(std::exchange(other.m_view, {})) {}
    ViewPtr& operator=(ViewPtr&& other) noexcept {
        std::swap(m_view, other.m_view);
        other.Drop();
        return *this;
    }
    ~ViewPtr() { Drop(); }

    V* operator->() const { return m_view.get(); }
    V& operator*() const { return *m_view; }
    V* get() const { return m_view.get(); }
    explicit operator bool() const { return static_cast<bool>(m_view); }

    V* Keep() { return std::exchange(m_view, {}).get(); }    // from now on somebody else sees to it

private:
    void Drop() {
        const ObjRef<V> view = std::exchange(m_view, {});
        if (view && !view->WasReleased() && !view->IsLeaving()) view->Release();
    }
    ObjRef<V> m_view;
};
