/*
 * Turns left and right clicks on an object into selections and orders for the TuskholdMain above
 * it, and tells walkers where its edge is. Both buttons pass through IsClick, which drops drags
 * and all input during a script.
 */
#include "films/tuskhold/TuskholdSelectable.h"

#include "engine/input/Collider.h"
#include "films/tuskhold/TuskholdMain.h"

#include <glm/geometric.hpp>

FIELDS(TuskholdSelectable, Component, optional(type), optional(m_selection), optional(m_radius))

void TuskholdSelectable::OnCreate() {
    m_main = GetObject().GetAbove<TuskholdMain>();
    SetSelected(false);
    // Only round colliders replace the default radius. A radius of 2 at scale 3 gives 6.
    if (const Collider* collider = GetObject().Get<Collider>();
        collider && (collider->shape == Collider::Shape::Ball || collider->shape == Collider::Shape::Capsule))
        m_radius = collider->radius * LocalScale().x;
}

void TuskholdSelectable::SetSelected(bool selected) {
    if (m_selection) m_selection->SetActive(selected);
}

Vec3 TuskholdSelectable::GetNearestPosition(const Vec3& point) const {
    Vec3 place = GetObject().Position();
    place.y = point.y;    // a site may still be falling from the sky
    const Vec3 way = point - place;
    const float distance = glm::length(way);
    // With a radius of 8 and a point 20 away, way is scaled by 8/20 and ends 8 from the centre. A
    // point at the centre has no direction, so the centre itself is returned rather than dividing
    // by zero.
    return distance > 1e-5f ? place + way * (m_radius / distance) : place;
}

bool TuskholdSelectable::Handles(PointerKind kind) const { return kind == PointerKind::Click; }

void TuskholdSelectable::OnPointer(PointerKind, PointerEvent& event) {
    if (IsClick(event.position, event.pressPosition)) m_main->OnObjectClicked(*this);
}

void TuskholdSelectable::OnRightClick(Vec2 position, Vec2 pressPosition) {
    if (IsClick(position, pressPosition)) m_main->OnActionClicked(*this);
}

// Whoever has dragged the land along meant none, and in a video only the script gives orders.
bool TuskholdSelectable::IsClick(Vec2 position, Vec2 pressPosition) {
    if (m_main->IsScriptPlaying()) return false;
    // Stored before the main object is told, since an order to the ground reads it through
    // LastClick.
    m_lastClick = position;
    return glm::distance(position, pressPosition) <= static_cast<float>(m_pointer->DragThreshold());
}
