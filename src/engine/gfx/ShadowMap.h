#pragma once

#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/Shaders.h"

#include <functional>
#include <memory>
#include <vector>

// The depths that a light sees. What stands still is drawn once and kept; after that only the places where
// something has moved are restored and drawn anew.
class ShadowMap {
public:
    // The key differs whenever light or still casters differ.
    TextureId DrawStill(int size, uint64_t key, const std::function<void()>& draw);
    // On top of the others, in the same frame. The areas are in clip space.
    void DrawMoving(const std::function<void()>& draw, std::vector<Rect> areas);

private:
    void Restore(const std::vector<Rect>& areas);

    Injected<Device> m_device;
    Injected<Shaders> m_shaders;
    std::unique_ptr<RenderTexture> m_map, m_still;
    uint64_t m_key = 0;
    bool m_hasChanged = false;      // in the last frame
    bool m_hasStill = false;        // what stands still has been drawn into its own map
    std::vector<Rect> m_touched;    // where the map differs from that
    BufferId m_corners = 0;
    MeshId m_areas = 0;
};
