#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "scene/camera/FloatFilter.h"

#include <functional>

class Camera;

// A simple camera over a ground that is dragged by whoever passes on the fingers.
class MuseumCamera : public Component {
public:
    using Done = std::function<void()>;

    void OnPress(Vec2 pixel);
    void OnDrag(Vec2 pixel);
    void OnRelease(Vec2 pixel);    // it coasts on
    void Lock(bool locked);        // a drag after that needs a new press

    void MoveTo(const Vec3& position, float speed, Ease ease, Done onComplete = nullptr);    // units a second
    // Brings a point of the ground under a place of the screen, in shares of its size.
    void Focus(const Vec3& point, Vec2 screenPlace, float speedRate, Ease ease, Done onComplete = nullptr);
    void Focus(const Vec3& point, float screenVerticalRate, float speedRate, Ease ease,
               Done onComplete = nullptr);
    void FocusImmediate(const Vec3& point);
    void JumpTo(const Vec3& position);
    Vec3 GetOffsetToFocusPoint(const Vec3& point, Vec2 screenPlace) const;
    Vec3 ScreenToWorldPosition(Vec2 pixel) const;    // on the ground

    Event<> onCameraMove;

protected:
    void OnCreate() override;

private:
    void MoveBy(const Vec3& wish, bool isDragged);
    void ResetFilters();

    bool horizontal = true, vertical = true;    // whether it moves along x and along z
    Vec2 rangeX{0}, rangeZ{0};
    float stretchScale = 1, elasticity = 0.2f, decelerationRate = 0.135f;

    Injected<Tweens> m_tweens;
    Camera* m_camera = nullptr;
    FloatFilter m_xFilter, m_zFilter;
    RoutineHandle m_glide;
    Tween m_move;
    Vec3 m_anchor{0};        // the point of the ground that the finger holds
    float m_lastStep = 0;    // squared
    bool m_locked = false, m_waitingForOnPress = false;

    HAS_FIELDS(MuseumCamera);
};
