/*
 * Keeps a depth map for a light across frames, so that still casters need not be drawn each time.
 * DrawStill compares the caller's key with the last one. Once the key holds, still casters are
 * drawn into m_still, and Restore copies them over the areas in m_touched. DrawMoving then draws
 * movers on top and notes their areas, which the next DrawStill repairs. So DrawStill has to come
 * first in a frame: it makes the map and removes the movers of the frame before.
 */
#include "engine/gfx/ShadowMap.h"

#include <utility>

namespace {
const std::vector<Rect> kEverywhere = {{-1, -1, 2, 2}};
const Uniform kStillShadows("_StillShadows");
constexpr float kFar = 1;
}    // namespace

TextureId ShadowMap::DrawStill(int size, uint64_t key, const std::function<void()>& draw) {
    if (!m_map || m_map->Size().x != size) {
        TextureInfo info{.width = size, .height = size, .format = TextureInfo::Format::Shadow};
        m_map = std::make_unique<RenderTexture>(*m_device, info, false);
        info.format = TextureInfo::Format::Depth;
        m_still = std::make_unique<RenderTexture>(*m_device, info, false);
        // Any value other than key will do: the exchange below then finds a difference, which
        // clears m_hasStill, and the new, empty m_still gets filled.
        m_key = key + 1;
    }
    const Rect whole{0, 0, static_cast<float>(size), static_cast<float>(size)};
    const bool hasChanged = std::exchange(m_key, key) != key;
    if (hasChanged) m_hasStill = false;
    // The exchange stands on the left because it must run every time; behind a false hasChanged it
    // would be skipped and the flag would go stale. The direct way is taken only on the second
    // change in a row. With keys 5, 6, 7, 7 the 6 still fills m_still, the 7 draws straight into
    // the map, and the second 7 fills m_still again.
    if (std::exchange(m_hasChanged, hasChanged) && hasChanged) {
        // A light or a building on its way: nothing to keep yet.
        m_touched = kEverywhere;
        m_device->SetTarget(m_map->Target(), whole);
        m_device->SetState({});
        m_device->Clear(nullptr, &kFar);
        draw();
    } else {
        if (!std::exchange(m_hasStill, true)) {
            m_device->SetTarget(m_still->Target(), whole);
            m_device->SetState({});
            m_device->Clear(nullptr, &kFar);
            draw();
            // The map still holds the depths of the old key, so all of it has to be restored, not
            // just where movers were.
            m_touched = kEverywhere;
        }
        m_device->SetTarget(m_map->Target(), whole);
        // The exchange empties m_touched, so that DrawMoving starts a new list for this frame.
        Restore(std::exchange(m_touched, {}));
    }
    return m_map->Texture();
}

void ShadowMap::DrawMoving(const std::function<void()>& draw, std::vector<Rect> areas) {
    const float size = static_cast<float>(m_map->Size().x);
    m_device->SetTarget(m_map->Target(), {0, 0, size, size});
    draw();
    // Added, not assigned: several calls in one frame all leave areas to restore.
    m_touched.insert(m_touched.end(), areas.begin(), areas.end());
}

void ShadowMap::Restore(const std::vector<Rect>& areas) {
    std::vector<Vec2> corners;
    for (const Rect& area : areas) {
        const Vec2 a(area.x, area.y), b(area.x + area.width, area.y),
            c(area.x + area.width, area.y + area.height), d(area.x, area.y + area.height);
        // Two triangles for each rectangle, sharing the diagonal from a to c: three areas give 18
        // corners.
        corners.insert(corners.end(), {a, b, c, a, c, d});
    }
    if (corners.empty()) return;
    if (!m_areas) {
        m_corners = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{m_corners, sizeof(Vec2), {{.location = 0, .components = 2}}};
        m_areas = m_device->MakeMesh({&stream, 1}, 0, false);
    }
    m_device->ReplaceBuffer(m_corners, corners.size() * sizeof(Vec2), corners.data());
    ShaderValues values;
    values.SetTexture(kStillShadows, m_still->Texture());
    m_device->SetState({.cull = DrawState::Cull::None, .testsDepth = false, .writesColor = false});
    if (m_shaders->Use("restoreShadows", 0, values))
        m_device->Draw(m_areas, 0, static_cast<int>(corners.size()));
}
