#pragma once

#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/gfx/Device.h"

#include <cstdint>
#include <span>
#include <vector>

struct MeshDraw;

// Many things that throw shadows, put together where they stand: a light needs nothing but their places, and
// one draw then does for all of them.
class CasterGeometry {
public:
    void Draw(std::span<const MeshDraw* const> casters);    // with the program and state of the moment

private:
    void Add(const MeshDraw& caster);

    Injected<Device> m_device;
    std::vector<Vec3> m_corners;
    std::vector<uint32_t> m_indices;
    BufferId m_cornerBuffer = 0, m_indexBuffer = 0;
    MeshId m_mesh = 0;
};
