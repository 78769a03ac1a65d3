/*
 * Turns a letter's outline into a picture of distances. Lines first breaks the curves into
 * straight pieces; each piece then lowers the distances of the pixels near it and counts its
 * crossings of the rows. The distance says how far a pixel is from the edge, the crossings say on
 * which side.
 */
#include "engine/ui/DistanceField.h"

#include <ft2build.h>
#include FT_OUTLINE_H

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <utility>

namespace {
struct Line {
    Vec2 from, to;
};

// An outline as lines. They stray from its curves by a 32nd of a pixel at most.
class Lines {
public:
    // FreeType walks the outline in order and stops at the first result that isn't 0, so each step
    // returns 0.
    explicit Lines(FT_Outline& outline) {
        FT_Outline_Funcs steps{};
        steps.move_to = [](const FT_Vector* to, void* lines) { return Own(lines).Begin(At(to)); };
        steps.line_to = [](const FT_Vector* to, void* lines) { return Own(lines).Add(At(to)); };
        steps.conic_to = [](const FT_Vector* a, const FT_Vector* to, void* lines) {
            const Vec2 pull = At(a) * (2 / 3.0f);
            // A curve with one control point becomes one with two: each lies two thirds of the way
            // from its end to the old point.
            return Own(lines).AddCurve(Own(lines).m_at / 3.0f + pull, At(to) / 3.0f + pull, At(to));
        };
        steps.cubic_to = [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* lines) {
            return Own(lines).AddCurve(At(a), At(b), At(to));
        };
        FT_Outline_Decompose(&outline, &steps, this);
    }

    std::vector<Line> all;

private:
    static Lines& Own(void* lines) { return *static_cast<Lines*>(lines); }
    static Vec2 At(const FT_Vector* point) { return Vec2(point->x, point->y) / 64.0f; }

    int Begin(Vec2 at) {
        m_at = at;
        return 0;
    }
    int Add(Vec2 to) {
        // The line starts where the pen was, and the pen moves on to its end.
        all.push_back({std::exchange(m_at, to), to});
        return 0;
    }
    int AddCurve(Vec2 a, Vec2 b, Vec2 to) {
        const Vec2 from = m_at;
        // A cubic strays from its chords by at most 0.75 * bend / count², so a count above the
        // root of 24 * bend stays under 1/32. A bend of 1 gives 5 lines.
        const float bend = std::max(glm::length(from - 2.0f * a + b), glm::length(a - 2.0f * b + to));
        const int count = 1 + static_cast<int>(std::sqrt(24 * bend));
        for (int i = 1; i <= count; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(count), s = 1 - t;
            Add(s * s * s * from + 3 * s * s * t * a + 3 * s * t * t * b + t * t * t * to);
        }
        return 0;
    }

    Vec2 m_at{0};
};
}    // namespace

std::vector<uint8_t> DrawDistanceField(FT_Outline_& outline, IVec2 corner, IVec2 size, int spread) {
    const size_t count = static_cast<size_t>(size.x) * size.y;
    const float reach = static_cast<float>(spread);
    // Pixels that no line comes near keep the full reach and end up as 0 outside or 255 inside.
    std::vector<float> nearest(count, reach * reach);    // squares of distances
    std::vector<int> turns(count);                       // of the outline around the pixel
    const auto pixelAfter = [](float at, int end) {
        return std::clamp(static_cast<int>(std::ceil(at)), 0, end);
    };

    // Naming the member directly keeps the temporary Lines alive for the whole loop.
    for (const auto& [from, to] : Lines(outline).all) {
        // From the middle of the upper left pixel, y downwards.
        const Vec2 a(from.x - corner.x - 0.5f, corner.y - from.y - 0.5f);
        const Vec2 b(to.x - corner.x - 0.5f, corner.y - to.y - 0.5f);
        const Vec2 way = b - a;
        // The lower bound keeps a line without length from dividing by zero.
        const float perLength = 1 / std::max(glm::dot(way, way), 1e-12f);
        const int left = pixelAfter(std::min(a.x, b.x) - reach, size.x),
                  right = pixelAfter(std::max(a.x, b.x) + reach, size.x);
        const int top = pixelAfter(std::min(a.y, b.y) - reach, size.y),
                  bottom = pixelAfter(std::max(a.y, b.y) + reach, size.y);
        for (int row = top; row < bottom; ++row) {
            const float y = static_cast<float>(row);
            float* distances = &nearest[static_cast<size_t>(row) * size.x];
            for (int column = left; column < right; ++column) {
                const Vec2 out = Vec2(column, y) - a;
                const Vec2 off = out - way * std::clamp(glm::dot(out, way) * perLength, 0.0f, 1.0f);
                distances[column] = std::min(distances[column], glm::dot(off, off));
            }
            // An end exactly on the row counts as above it, so a corner shared by two lines counts
            // once. Level lines are skipped here too, which keeps way.y from being 0 below.
            if ((a.y <= y) == (b.y <= y)) continue;
            int* turned = &turns[static_cast<size_t>(row) * size.x];
            // Every pixel right of the crossing is turned around once more or once less. Past the
            // far side of a closed outline the two cancel out.
            for (int column = pixelAfter(a.x + way.x * (y - a.y) / way.y, size.x); column < size.x; ++column)
                turned[column] += a.y < b.y ? 1 : -1;
        }
    }

    std::vector<uint8_t> pixels(count);
    for (size_t i = 0; i < count; ++i) {
        // With a spread of 7, a pixel 3.5 inside gets 128 + 64 = 192, one as far outside gets 64.
        const int away = static_cast<int>(std::sqrt(nearest[i]) * 128 / reach);
        pixels[i] = static_cast<uint8_t>(turns[i] != 0 ? std::min(128 + away, 255) : 128 - away);
    }
    return pixels;
}
