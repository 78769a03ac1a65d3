/*
 * Drags, coasts and flies its object over the ground plane at height 0. A press fixes the ground
 * point under the finger, and each drag shifts the object until that point is under the finger
 * again. A release starts a routine that lets the two filters coast or spring back. Drag and
 * coasting both go through MoveBy, while a flight from MoveTo sets the place itself and keeps
 * fingers locked out until it ends.
 */
#include "scene/camera/MuseumCamera.h"

#include "engine/gfx/Camera.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

FIELDS(MuseumCamera, Component, optional(horizontal), optional(rangeX), optional(vertical), optional(rangeZ),
       optional(stretchScale), optional(elasticity), optional(decelerationRate))

void MuseumCamera::OnCreate() {
    m_camera = GetObject().Get<Camera>();
    // Each axis is filtered by itself, so one may spring back while the other still coasts. A
    // range left at 0 to 0 pulls its axis back to 0.
    for (FloatFilter* filter : {&m_xFilter, &m_zFilter}) {
        const Vec2 range = filter == &m_xFilter ? rangeX : rangeZ;
        filter->minValue = range.x;
        filter->maxValue = range.y;
        filter->stretchScale = stretchScale;
        filter->elasticity = elasticity;
        filter->decelerationRate = decelerationRate;
    }
}

void MuseumCamera::OnPress(Vec2 pixel) {
    if (m_locked) return;
    m_waitingForOnPress = false;
    m_glide.Stop();
    ResetFilters();
    m_anchor = ScreenToWorldPosition(pixel);
}

// The wish is the way from the ground now under the finger back to the anchor: with the anchor at
// x = 4 and the finger over x = 3, the camera wishes to go 1 further along x.
void MuseumCamera::OnDrag(Vec2 pixel) {
    if (!m_locked && !m_waitingForOnPress) MoveBy(m_anchor - ScreenToWorldPosition(pixel), true);
}

void MuseumCamera::OnRelease(Vec2) {
    if (m_locked || m_waitingForOnPress || !IsActive()) return;
    m_glide.Stop();
    m_glide = Run([this]() -> Routine {
        do {
            MoveBy(Vec3(0), false);
            // The step comes before the test, because m_lastStep still holds the last drag, which
            // may have been 0 for a finger that paused.
            co_await NextFrame{};
        } while (m_lastStep >= kStill);
    });
}

void MuseumCamera::MoveBy(const Vec3& wish, bool isDragged) {
    const Vec3 place = GetObject().Position();
    const float seconds = RealDeltaTime();
    const Vec3 step(horizontal ? m_xFilter.FilterValueDelta(place.x, wish.x, isDragged, seconds) : 0, 0,
                    vertical ? m_zFilter.FilterValueDelta(place.z, wish.z, isDragged, seconds) : 0);
    m_lastStep = glm::dot(step, step);
    GetObject().SetPosition(place + step);
    onCameraMove.Raise();
}

void MuseumCamera::ResetFilters() {
    m_xFilter.Reset();
    m_zFilter.Reset();
}

// Unlocking asks for a new press too: a finger that stayed down meanwhile would otherwise drag
// with an anchor from before the lock.
void MuseumCamera::Lock(bool locked) {
    m_locked = locked;
    m_waitingForOnPress = true;
}

void MuseumCamera::MoveTo(const Vec3& position, float speed, Ease ease, Done onComplete) {
    StopRoutines();
    m_move.Stop();
    ResetFilters();
    Lock(true);
    const Vec3 from = GetObject().Position();
    const auto place = [this, from, position](float share) {
        GetObject().SetPosition(glm::mix(from, position, share));
        onCameraMove.Raise();
    };
    m_move = m_tweens->To(this, 0, 1, glm::distance(from, position) / speed, place);
    // The lock goes before the callback runs, so that a callback which starts the next flight
    // keeps the lock of that one.
    m_move.SetEase(ease).OnComplete([this, onComplete = std::move(onComplete)] {
        m_locked = false;
        if (onComplete) onComplete();
    });
}

// The speed grows with the distance, so a flight takes about 1 / speedRate seconds however far it
// goes: 20 units at rate 2 give 40.01 units a second, half a second. The 0.01 avoids dividing 0 by
// 0 when the point is already there.
void MuseumCamera::Focus(const Vec3& point, Vec2 screenPlace, float speedRate, Ease ease, Done onComplete) {
    const Vec3 offset = GetOffsetToFocusPoint(point, screenPlace);
    MoveTo(GetObject().Position() + offset, glm::length(offset) * speedRate + 0.01f, ease,
           std::move(onComplete));
}

void MuseumCamera::Focus(const Vec3& point, float screenVerticalRate, float speedRate, Ease ease,
                         Done onComplete) {
    Focus(point, Vec2(0.5f, screenVerticalRate), speedRate, ease, std::move(onComplete));
}

void MuseumCamera::FocusImmediate(const Vec3& point) {
    JumpTo(GetObject().Position() + GetOffsetToFocusPoint(point, Vec2(0.5f)));
}

void MuseumCamera::JumpTo(const Vec3& position) {
    ResetFilters();
    GetObject().SetPosition(position);
}

// Height stays out of it: moving the camera level, without turning it, moves the ground seen at
// that place by the same amount.
Vec3 MuseumCamera::GetOffsetToFocusPoint(const Vec3& point, Vec2 screenPlace) const {
    const Vec3 seen = ScreenToWorldPosition(screenPlace * m_camera->View().screen);
    return {point.x - seen.x, 0, point.z - seen.z};
}

Vec3 MuseumCamera::ScreenToWorldPosition(Vec2 pixel) const {
    const Ray ray = m_camera->RayThrough(pixel);
    // From height 10 with along.y = -0.5 the ground lies at 20 along the ray. A level ray never
    // meets it and yields its own start.
    return ray.along.y == 0 ? ray.from : ray.At(-ray.from.y / ray.along.y);
}
