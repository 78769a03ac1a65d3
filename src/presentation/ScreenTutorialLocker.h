#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

#include <functional>
#include <optional>

class CanvasGroup;
class PassThruButton;
class Rectangle;
class ScreenLocker;
class Touches;
class RenderWorld;
class ViewController;

// A finger at the one thing that the player is to tap, and darkness with a hole over it. Lists scroll to the
// thing, the hole follows it, and lets the tap through; a tap beside it sends a ring out of the thing's
// middle, or frees the screen if that can't be seen any more. Without the darkness the finger goes with the
// first tap.
class ScreenTutorialLocker : public Component {
public:
    using Done = std::function<void()>;

    // Something of the interface, or of the map with a collider. Ends with a tap on it, and when it is gone
    // or hidden: only the tap is told.
    void Lock(Object& target, Done onTapped, bool isDark);
    void Unlock();

private:
    void OnCreate() override;
    void LateUpdate() override { Follow(); }

    void Show(bool isPointing, bool isDark);
    void HandleCenterClicked();
    void HandleDarkClicked();
    void PlayRingAnimation();
    void Follow();
    void ScrollToTarget() const;
    bool IsTouched();                             // any more, once a finger has come
    std::optional<Rect> MeasureTarget() const;    // in pixels; nothing if it can't be seen

    CanvasGroup* m_ring = nullptr;
    Rectangle* m_topBlocker = nullptr;
    Rectangle* m_bottomBlocker = nullptr;
    Rectangle* m_leftBlocker = nullptr;
    Rectangle* m_rightBlocker = nullptr;
    Rectangle* m_centerArea = nullptr;
    Object* m_spotlight = nullptr;
    PassThruButton* m_centerButton = nullptr;
    Object* m_arrow = nullptr;
    Object* m_invertedArrow = nullptr;

    Injected<RenderWorld> m_world;
    Injected<ScreenLocker> m_screenLocker;
    Injected<Touches> m_touches;
    Injected<Tweens> m_tweens;
    Injected<ViewController> m_viewController;
    ObjRef<Object> m_target;
    double m_since = 0;    // it points there, in real time
    Rect m_screen;         // when the lists were scrolled
    Done onCenterClicked;
    bool m_enabled = false, m_isDark = false;
    std::optional<bool> m_isTargetTouched;    // nothing before the first touch
    Tween m_ringTween;
    Subscriptions m_subscriptions;

    HAS_FIELDS(ScreenTutorialLocker);
};
