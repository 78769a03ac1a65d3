#pragma once

#include "engine/base/Math.h"

#include <array>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

// A corner of a square of the interface, as the shaders read it.
struct PaintVertex {
    float x = 0, y = 0, order = 0;    // pixels of the window; the order keeps what is hidden from being
                                      // drawn. In the 3D scene its place there
    float s = 0, t = 0;               // shapes: units from the middle; letters and pictures: in their texture
    uint32_t color = 0;               // 0xAABBGGRR
    uint16_t a = 0, b = 0, c = 0, d = 0;    // see the shaders
};

// What one program draws at a time.
enum class PaintKind { Fill, GrainedFill, Shapes, Hexagons, Letters, Pictures };

// Brings together what can be drawn together. Each thing goes as far forward as nothing that it covers, or
// that covers it, stands between: the cards of a list, then all their pictures, then all their texts.
class PaintQueue {
public:
    struct Batch {
        PaintKind kind;
        uint32_t texture;    // of a picture that has its own
        int effort;          // shapes: 0 nothing but a border, 1 shadows and lights, 2 grains too
        std::vector<PaintVertex> vertices;
        // Where in the window it draws: 128 columns, 256 rows.
        std::array<std::array<uint64_t, 2>, 256> cells;
    };

    // Without a window's size everything keeps its order.
    void Begin(Vec2 window);
    // Where to put the corners of something that lies within these pixels.
    std::vector<PaintVertex>& For(PaintKind kind, uint32_t texture, const Rect& pixels, int effort = 0);
    std::span<const std::unique_ptr<Batch>> Batches() const { return {m_batches.data(), m_count}; }

private:
    std::vector<std::unique_ptr<Batch>> m_batches;    // keep their memory from frame to frame
    size_t m_count = 0;
    Vec2 m_window{0};
};
