#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"

#include <functional>
#include <optional>
#include <string_view>

class ActionLinkEvents;
class ControllerController;
class CoroutineController;
class ScreenLocker;
class ToastController;
class View;
class ViewController;
class MapObjectComponent;
class Object;
class PointerEvents;
struct HomeContext;

// Takes the player by the hand: to the thing on the map that a link names, and once its view has opened, from
// one element of it to the next. Each tap on what is shown leads on; it ends where something isn't there or
// can't be pressed. Who asks for the way sees everything else in the dark, up to where they have a choice;
// who doesn't, only a finger.
class ActionLinkExecutionController {
public:
    // A link in the place of the one before; or a word if it can't be done right now, and everything stays as
    // it is. None: somebody only wanted to ask.
    void Start(HomeContext& home, std::optional<ActionLink> link);
    void Hint(HomeContext& home, ActionLink link);    // unasked: any other tap ends it

    Event<> onCompleted;    // the last thing was tapped that was asked for
    Event<> onHintTaken;    // or one that a finger alone was pointing at

private:
    void Lead(HomeContext& home, ActionLink link);
    void PointAt(Object& target, std::function<void()> onTapped);
    void ResetScreen(View& view) const;
    void HighlightMapObject(HomeContext& home);
    void AwaitView();    // that a tap on the map has just called
    void HintAtMapObject(HomeContext& home, MapObjectComponent& object);
    static constexpr int kTries = 60;
    void ShowNextElement(int triesLeft = kTries);    // as soon as it can be tapped: one try a frame
    bool TryToShowNextElement(bool isFirstTry);      // false: not yet
    bool IsClosed(const ActionLink& link) const;
    Object* Find(const ActionLink& link, const std::string& element) const;    // in a view that is open
    View* FindOpen(std::string_view viewType) const;

    Injected<ActionLinkEvents> m_events;
    Injected<ControllerController> m_controllerController;
    Injected<CoroutineController> m_coroutineController;
    Injected<PointerEvents> m_pointerEvents;
    Injected<ScreenLocker> m_screenLocker;
    Injected<ToastController> m_toastController;
    Injected<ViewController> m_viewController;

    ActionLink m_link;
    size_t m_nextElement = 0;
    bool m_isHint = false;
    Subscriptions m_waiting;    // for a view to open, or for the next element
};
