/*
 * Without a graphics card, replaces an overlay that has stopped changing by a picture of itself.
 * Show counts how often it gets the same key in a row; at the third time Take has the caller draw
 * into a texture, and from then on the texture is laid over the scene until the key changes.
 * TrianglesOver limits that to the tiles the quads touch, so empty parts of the window cost no
 * pixels.
 */
#include "engine/ui/KeptOverlay.h"

#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/Shaders.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace {
constexpr int kRest = 3;     // frames: what counts up or swings isn't worth a picture
constexpr int kTile = 16;    // pixels: the picture is laid only where something has been painted

// Triangles over all tiles that the quads touch, in clip space; neighbours in a row are one.
std::vector<Vec2> TrianglesOver(std::span<const KeptOverlay::Quads* const> painted, IVec2 window) {
    // Rounded up, so that a partial tile at the edge counts: 1080 pixels make 68 rows.
    const IVec2 count = (window + kTile - 1) / kTile;
    std::vector<char> isPainted(static_cast<size_t>(count.x) * count.y);
    for (const KeptOverlay::Quads* quads : painted)
        for (size_t i = 0; i + 3 < quads->size(); i += 4) {
            Vec2 low(std::numeric_limits<float>::max()), high(-low);
            for (size_t corner = i; corner < i + 4; ++corner) {
                const Vec2 place((*quads)[corner].x, (*quads)[corner].y);
                low = glm::min(low, place);
                high = glm::max(high, place);
            }
            // A quad from 20 to 50 covers tiles 1 to 3, as end is ceil(3.125) = 4 and stands
            // behind the last. Clamping leaves an empty range for a quad outside the window.
            const IVec2 first = glm::max(IVec2(glm::floor(low / float(kTile))), IVec2(0));
            const IVec2 end = glm::min(IVec2(glm::ceil(high / float(kTile))), count);
            for (int row = first.y; row < end.y; ++row)
                for (int column = first.x; column < end.x; ++column)
                    isPainted[static_cast<size_t>(row) * count.x + column] = true;
        }

    std::vector<Vec2> triangles;
    const Vec2 tile = 2.0f * kTile / Vec2(window);
    for (int row = 0; row < count.y; ++row)
        for (int column = 0, next; column < count.x; column = next) {
            const auto* tiles = &isPainted[static_cast<size_t>(row) * count.x];
            // Finds the end of a run of equal tiles. For 0 1 1 0 the steps are 0 to 1, 1 to 3 and
            // 3 to 4, and only the middle one gives a rectangle. The tile at column never matches
            // its own opposite, so next moves on.
            next = static_cast<int>(std::find(tiles + column, tiles + count.x, !tiles[column]) - tiles);
            if (!tiles[column]) continue;
            const Vec2 a = Vec2(column, row) * tile - 1.0f, b = Vec2(next, row + 1) * tile - 1.0f;
            triangles.insert(triangles.end(), {a, {b.x, a.y}, b, a, b, {a.x, b.y}});
        }
    return triangles;
}
}    // namespace

KeptOverlay::~KeptOverlay() = default;    // the device frees what is left

bool KeptOverlay::Show(uint64_t key, std::span<const Quads* const> painted,
                       const std::function<void()>& draw) {
    if (!m_device->Draws() || m_device->HasGraphicsCard()) return false;
    // A new key starts the count again: two calls return false, the third takes the picture and
    // shows it, later ones only show it.
    if (std::exchange(m_key, key) != key) m_sameFor = 0;
    if (++m_sameFor < kRest) return false;
    if (m_sameFor == kRest) Take(painted, draw);
    ShaderValues values;
    values.SetTexture("_Overlay", m_picture->Texture());
    m_device->SetState({.blend = DrawState::Blend::Premultiplied,
                        .cull = DrawState::Cull::None,
                        .testsDepth = false,
                        .writesDepth = false});
    if (m_shaders->Use("keptOverlay", 0, values)) m_device->Draw(m_mesh, 0, m_cornerCount);
    return true;
}

void KeptOverlay::Take(std::span<const Quads* const> painted, const std::function<void()>& draw) {
    const IVec2 size = m_device->Size();
    if (!m_picture || m_picture->Size() != size)
        m_picture = std::make_unique<RenderTexture>(
            *m_device, TextureInfo{.width = size.x, .height = size.y, .filter = TextureInfo::Filter::Nearest},
            true);
    const Rect whole{0, 0, static_cast<float>(size.x), static_cast<float>(size.y)};
    const Color nothing{0, 0, 0, 0};
    m_device->SetTarget(m_picture->Target(), whole);
    m_device->SetState({});
    // Starts fully transparent, so that the scene shows through wherever nothing is drawn. The
    // depth is left to draw, which clears it itself.
    m_device->Clear(&nothing, nullptr);
    draw();
    m_device->SetTarget(0, whole);

    const std::vector<Vec2> triangles = TrianglesOver(painted, size);
    if (!m_mesh) {
        // Made once and without a corner buffer, since the triangles are written out in full.
        // Later pictures only replace the content.
        m_corners = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{m_corners, sizeof(Vec2), {{.location = 0, .components = 2}}};
        m_mesh = m_device->MakeMesh({&stream, 1}, 0, false);
    }
    m_device->ReplaceBuffer(m_corners, triangles.size() * sizeof(Vec2), triangles.data());
    m_cornerCount = static_cast<int>(triangles.size());
}
