/*
 * Bends one way into two lanes, one on each side of its middle, and joins them into a loop from
 * storage to mine and back. Both lanes share their end points, so the loop closes.
 */
#include "scene/map/PorterWay.h"

#include <glm/geometric.hpp>

namespace {
constexpr float kLaneOffset = 2;     // to either side of the middle
constexpr float kMergeLength = 8;    // so far from both ends the lanes have come together

// Needs at least two corners: the first and the last stretch are measured without a check.
AnimationCurve3 MakeLane(std::span<const Vec3> corners, float offset) {
    const AnimationCurve3 middle(corners);
    const size_t last = corners.size() - 1;
    std::vector<Vec3> points = {corners.front()};
    // On a first stretch of 8 or less this point would fall on or beyond the next corner.
    if (glm::distance(corners[0], corners[1]) > kMergeLength)
        points.push_back(middle.Evaluate(kMergeLength, offset));
    float way = 0;
    for (size_t i = 1; i + 1 < last; ++i) {
        way += glm::distance(corners[i - 1], corners[i]);
        points.push_back(middle.Evaluate(way, offset));
    }
    if (glm::distance(corners[last - 1], corners[last]) > kMergeLength)
        points.push_back(middle.Evaluate(middle.Length() - kMergeLength, offset));
    points.push_back(corners.back());
    return AnimationCurve3(points);
}
}    // namespace

AnimationCurve3 MakePorterLoop(std::span<const Vec3> corners) {
    const std::vector<Vec3> outward = MakeLane(corners, kLaneOffset).GetPositions();
    const std::vector<Vec3> homeward = MakeLane(corners, -kLaneOffset).GetPositions();
    // The corners start at the mine, so this lane is reversed to lead there from the storage.
    std::vector<Vec3> loop(outward.rbegin(), outward.rend());
    loop.insert(loop.end(), homeward.begin() + 1, homeward.end());    // both hold the mine
    AnimationCurve3 curve(loop);
    curve.AverageStartAndEndTangents();
    return curve;
}
