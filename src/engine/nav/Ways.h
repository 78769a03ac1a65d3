#pragma once

#include "engine/base/Math.h"

#include <cstddef>
#include <memory>
#include <span>
#include <string>
#include <vector>

// Where one can walk. Baked from the walkable ground of a scene when the assets are packed, and never changed
// afterwards.
class Ways {
public:
    struct Walker {
        float radius = 0.8f;    // how far ways keep from the ground's edges
        float height = 3;
        float climb = 0.6f;    // the highest step
        float slope = 45;      // the steepest ground, in degrees
        float cell = 0.3f;     // how finely the ground is measured
    };
    // Three corners a triangle, in any winding. Empty, with a reason, if nobody could walk there.
    static std::vector<std::byte> Bake(std::span<const Vec3> triangles, const Walker& walker,
                                       std::string& error);

    // None if the bytes aren't a baked mesh.
    static std::unique_ptr<Ways> Load(std::span<const std::byte> baked);
    ~Ways();

    // The corners of the shortest way, both ends included and moved onto the ground. Empty if there is none.
    std::vector<Vec3> Find(const Vec3& from, const Vec3& to) const;

private:
    struct Parts;
    explicit Ways(std::unique_ptr<Parts> parts);
    std::unique_ptr<Parts> m_parts;
};
