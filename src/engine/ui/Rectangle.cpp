/*
 * Turns anchors, pivot, place and extra size into the object's local position, and takes moves
 * made directly on the object back into the place. The setters first call TakeOverMoves, or leave
 * it to Settle, then change a value and let Settle write the position. m_written and m_writtenFor
 * remember the last position and parent, which is how a foreign move is told from our own.
 */
#include "engine/ui/Rectangle.h"

#include <glm/matrix.hpp>

FIELDS(Rectangle, Component)

namespace {
Vec2 DistanceOfAnchors(const Rectangle& rectangle) {
    const Vec2 share = rectangle.AnchorTo() - rectangle.AnchorFrom();
    if (share == Vec2(0)) return share;
    const Rectangle* above = rectangle.Above();
    return above ? above->Size() * share : Vec2(0);
}
}    // namespace

Rectangle* Rectangle::Above() const {
    const Object* parent = GetObject().Parent();
    return parent ? parent->Get<Rectangle>() : nullptr;
}

Vec2 Rectangle::Size() const { return DistanceOfAnchors(*this) + m_extraSize; }

Rect Rectangle::Area() const {
    const Vec2 size = Size();
    return {-m_pivot.x * size.x, -m_pivot.y * size.y, size.x, size.y};
}

Vec2 Rectangle::PlaceOfAnchors(const Rectangle* parent) const {
    if (!parent) return Vec2(0);
    // Counted from the parent's pivot. With a parent 800 wide and pivoted at 0.5, anchors 0 and 1
    // and an own pivot of 0.25 give 800 * (0.25 - 0.5) = -200.
    return parent->Size() * (m_anchorFrom + (m_anchorTo - m_anchorFrom) * m_pivot - parent->m_pivot);
}

// The object may have been moved, or hung up elsewhere, behind our back.
void Rectangle::TakeOverMoves() const {
    const Vec2 now(LocalPosition());
    const Object* parent = GetObject().Parent();
    if (now == m_written) return;
    // Under the same parent the difference is added: written at 10 and found at 15, a place of 3
    // becomes 8. Under another one the old difference means nothing, so the place is worked out
    // from the new parent's anchors.
    m_place = parent == m_writtenFor ? m_place + now - m_written : now - PlaceOfAnchors(Above());
    m_written = now;
    m_writtenFor = parent;
}

void Rectangle::Settle(const Rectangle* parent) {
    TakeOverMoves();
    const Vec2 place = PlaceOfAnchors(parent) + m_place;
    m_writtenFor = GetObject().Parent();
    if (place == m_written) return;
    m_written = place;
    SetLocalPosition({place, LocalPosition().z});
}

Vec2 Rectangle::Place() const {
    TakeOverMoves();
    return m_place;
}

Vec2 Rectangle::PlaceInParent() const { return PlaceOfAnchors(Above()) + Place(); }

void Rectangle::SetPlace(Vec2 place) {
    // Even though the place is overwritten next: a move still pending would otherwise be added to
    // the new place by Settle.
    TakeOverMoves();
    m_place = place;
    Apply();
}

void Rectangle::SetAnchors(Vec2 from, Vec2 to) {
    TakeOverMoves();
    m_anchorFrom = from;
    m_anchorTo = to;
    Apply();
}

void Rectangle::SetPivot(Vec2 pivot) {
    TakeOverMoves();
    m_pivot = pivot;
    Apply();
}

void Rectangle::SetExtraSize(Vec2 size) {
    m_extraSize = size;
    Apply();
}

void Rectangle::SetInsets(Vec2 from, Vec2 to) {
    TakeOverMoves();
    m_extraSize = to - from;
    // Insets of 10 and -20 with a pivot of 0.5 give an extra size of -30 and a place of 10 - 15 =
    // -5.
    m_place = from + m_pivot * m_extraSize;
    Apply();
}

// Without a look at the old size: what is set in each frame must come out the same, to the last digit.
void Rectangle::SetSize(Vec2 size) { SetExtraSize(size - DistanceOfAnchors(*this)); }

std::array<Vec2, 4> Rectangle::WorldCorners() const {
    const Rect area = Area();
    const Mat4& world = GetObject().LocalToWorld();
    const auto at = [&](float x, float y) { return Vec2(world * Vec4(x, y, 0, 1)); };
    return {at(area.x, area.y), at(area.x, area.y + area.height),
            at(area.x + area.width, area.y + area.height), at(area.x + area.width, area.y)};
}

Vec2 Rectangle::WorldCenter() const {
    const std::array<Vec2, 4> corners = WorldCorners();
    return (corners[0] + corners[2]) * 0.5f;
}

bool Rectangle::Contains(Vec2 world) const {
    const Mat4& matrix = GetObject().LocalToWorld();
    const float flat = matrix[0][0] * matrix[1][1] - matrix[0][1] * matrix[1][0];
    // A rectangle scaled to nothing contains no point, and the inverse below would divide by zero.
    if (flat == 0) return false;
    const Vec2 way = world - Vec2(matrix[3]);
    const Vec2 local((way.x * matrix[1][1] - way.y * matrix[1][0]) / flat,
                     (way.y * matrix[0][0] - way.x * matrix[0][1]) / flat);
    return Area().Contains(local);
}
