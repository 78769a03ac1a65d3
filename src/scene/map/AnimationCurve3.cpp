/*
 * Builds one curve for each coordinate, all keyed by the same distance along the points, so that
 * one time read from the three gives a place on the way. Directions and sideways offsets are
 * derived from such places.
 */
#include "scene/map/AnimationCurve3.h"

#include <glm/geometric.hpp>

AnimationCurve3::AnimationCurve3(std::span<const Vec3> points) {
    std::vector<Curve::Key> x, y, z;
    float way = 0;
    for (size_t i = 0; i < points.size(); ++i) {
        // Points (0, 0, 0), (3, 0, 4) and (3, 0, 10) get the times 0, 5 and 11.
        if (i > 0) way += glm::distance(points[i - 1], points[i]);
        x.push_back({.time = way, .value = points[i].x});
        y.push_back({.time = way, .value = points[i].y});
        z.push_back({.time = way, .value = points[i].z});
    }
    m_x = Curve(std::move(x));
    m_y = Curve(std::move(y));
    m_z = Curve(std::move(z));
    for (Curve* curve : {&m_x, &m_y, &m_z}) curve->Smooth();
}

Vec3 AnimationCurve3::EvaluateDirection(float time) const {
    constexpr float kStep = 0.001f;
    return Evaluate(time + kStep) - Evaluate(time);
}

Vec3 AnimationCurve3::Evaluate(float time, float rightOffset) const {
    const Vec3 along = EvaluateDirection(time);
    const float length = glm::length(along);
    // Without a direction there is no side to step to, and the division below would fail, so the
    // offset is dropped.
    if (length <= 1e-5f) return Evaluate(time);
    return Evaluate(time) + Vec3(-along.z, 0, along.x) * (rightOffset / length);
}

std::vector<Vec3> AnimationCurve3::GetPositions() const {
    std::vector<Vec3> points;
    for (size_t i = 0; i < m_x.Keys().size(); ++i)
        points.emplace_back(m_x.Keys()[i].value, m_y.Keys()[i].value, m_z.Keys()[i].value);
    return points;
}

void AnimationCurve3::AverageStartAndEndTangents() {
    for (Curve* curve : {&m_x, &m_y, &m_z}) {
        // End slopes of 2 and 4 both become 3.
        const float mean = (curve->StartSlope() + curve->EndSlope()) / 2;
        curve->SetStartSlope(mean);
        curve->SetEndSlope(mean);
    }
}
