#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

#include <functional>
#include <optional>

class CanvasGroup;
class Collider;
class PassThruButton;
class Rectangle;
class ScreenLocker;
class RenderWorld;
class ViewController;

// Darkness with a hole over the one thing that the player is to tap. The hole follows it, and lets the tap
// through; a tap beside it sends a ring out of the thing's middle.
class ScreenTutorialLocker : public Component {
public:
    using Done = std::function<void()>;

    // Something of the interface, or of the map with a collider. Ends with a tap on it, and when it is gone
    // or hidden: only the tap is told.
    void Lock(Object& target, Done onTapped);
    void Unlock();

private:
    void OnCreate() override;
    void LateUpdate() override { Follow(); }

    void SetBlockersActive(bool isActive);
    void HandleCenterClicked();
    void PlayRingAnimation();
    void Follow();
    std::optional<Rect> MeasureTarget() const;    // in pixels; nothing if it can't be seen

    CanvasGroup* m_ring = nullptr;
    Rectangle* m_topBlocker = nullptr;
    Rectangle* m_bottomBlocker = nullptr;
    Rectangle* m_leftBlocker = nullptr;
    Rectangle* m_rightBlocker = nullptr;
    Rectangle* m_centerArea = nullptr;
    PassThruButton* m_centerButton = nullptr;
    Object* m_arrow = nullptr;
    Object* m_invertedArrow = nullptr;

    Injected<RenderWorld> m_world;
    Injected<ScreenLocker> m_screenLocker;
    Injected<Tweens> m_tweens;
    Injected<ViewController> m_viewController;
    ObjRef<Object> m_target;
    Done onCenterClicked;
    bool m_enabled = false;
    Tween m_ringTween;
    Subscriptions m_subscriptions;

    HAS_FIELDS(ScreenTutorialLocker);
};
