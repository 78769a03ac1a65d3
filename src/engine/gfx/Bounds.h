#pragma once

#include "engine/base/Math.h"

#include <limits>

// A box along the axes. Begins empty and grows.
struct Bounds {
    Vec3 min{std::numeric_limits<float>::max()};
    Vec3 max{std::numeric_limits<float>::lowest()};

    bool IsEmpty() const { return max.x < min.x; }
    Vec3 Centre() const { return (min + max) * 0.5f; }
    Vec3 HalfSize() const { return (max - min) * 0.5f; }
    float Radius() const;
    void Add(const Vec3& point);
    void Add(const Bounds& other);
    Bounds Placed(const Mat4& place) const;    // the box around the turned one
};

// What a view, or a light, reaches: six planes, seen from inside.
class Frustum {
public:
    explicit Frustum(const Mat4& viewProjection);
    bool Touches(const Bounds& box) const;    // may say yes just outside an edge

private:
    Vec4 m_planes[6];
};
