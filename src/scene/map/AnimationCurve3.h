#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Curve.h"

#include <span>
#include <vector>

// A smooth way through points. The distance along the straight lines between them is its time.
class AnimationCurve3 {
public:
    AnimationCurve3() = default;
    explicit AnimationCurve3(std::span<const Vec3> points);

    bool IsEmpty() const { return m_x.IsEmpty(); }
    float Length() const { return m_x.Length(); }
    Vec3 Evaluate(float time) const { return {m_x.At(time), m_y.At(time), m_z.At(time)}; }
    Vec3 Evaluate(float time, float rightOffset) const;    // beside the way; the offset counts in units
    Vec3 EvaluateDirection(float time) const;              // not of length 1
    std::vector<Vec3> GetPositions() const;                // the points it was made from

    void AverageStartAndEndTangents();    // a closed loop joins without a kink

private:
    Curve m_x, m_y, m_z;
};
