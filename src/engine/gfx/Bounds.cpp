/*
 * Grows boxes along the axes, turns them and tests them against a view's planes. Placed and
 * Touches work from centre and half size: absolute values give the farthest extent without
 * visiting eight corners. The planes needn't be normalized, since both sides of the test scale
 * alike.
 */
#include "engine/gfx/Bounds.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_access.hpp>

float Bounds::Radius() const { return glm::length(HalfSize()); }

void Bounds::Add(const Vec3& point) {
    min = glm::min(min, point);
    max = glm::max(max, point);
}

void Bounds::Add(const Bounds& other) {
    min = glm::min(min, other.min);
    max = glm::max(max, other.max);
}

Bounds Bounds::Placed(const Mat4& place) const {
    // With max below min, the half size would overflow to minus infinity.
    if (IsEmpty()) return *this;
    const Vec3 half = HalfSize();
    const Vec3 centre = Vec3(place * Vec4(Centre(), 1));
    const Vec3 reach = glm::abs(Vec3(place[0])) * half.x + glm::abs(Vec3(place[1])) * half.y +
                       glm::abs(Vec3(place[2])) * half.z;
    return {centre - reach, centre + reach};
}

Frustum::Frustum(const Mat4& viewProjection) {
    const Vec4 last = glm::row(viewProjection, 3);
    for (int axis = 0; axis < 3; ++axis) {
        const Vec4 row = glm::row(viewProjection, axis);
        // Inside, -w <= x <= w: both w + x and w - x are at least 0.
        m_planes[axis * 2] = last + row;
        m_planes[axis * 2 + 1] = last - row;
    }
}

bool Frustum::Touches(const Bounds& box) const {
    const Vec3 centre = box.Centre(), half = box.HalfSize();
    for (const Vec4& plane : m_planes) {
        const float reach = glm::dot(glm::abs(Vec3(plane)), half);
        if (glm::dot(Vec3(plane), centre) + plane.w < -reach) return false;
    }
    return true;
}
