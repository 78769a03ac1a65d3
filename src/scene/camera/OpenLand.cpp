/*
 * Keeps one bit for each square of a 160 by 160 grid, 5 units a side, centred on the origin and so
 * spanning -400 to 400. Adding and asking share the same mapping from place to bit, so places
 * outside are dropped and never held. Reach reads whole lines of the grid to find an open stretch
 * along one axis.
 */
#include "scene/camera/OpenLand.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
constexpr float kSquare = 5;    // units: the shapes that lift the mist are cut as finely
}    // namespace

int OpenLand::LineOf(float place) { return static_cast<int>(std::floor(place / kSquare)) + kSide / 2; }

int OpenLand::SquareOf(Vec2 place) {
    const int column = LineOf(place.x), row = LineOf(place.y);
    return column < 0 || column >= kSide || row < 0 || row >= kSide ? -1 : row * kSide + column;
}

void OpenLand::Add(const Vec3& place) {
    if (const int square = SquareOf({place.x, place.z}); square >= 0) m_squares.set(square);
}

Rect OpenLand::Area() const {
    int left = kSide, right = 0, near = kSide, far = 0;
    for (int row = 0; row < kSide; ++row)
        for (int column = 0; column < kSide; ++column)
            if (m_squares.test(row * kSide + column)) {
                left = std::min(left, column), right = std::max(right, column + 1);
                near = std::min(near, row), far = std::max(far, row + 1);
            }
    const auto place = [](int square) { return static_cast<float>(square - kSide / 2) * kSquare; };
    // Right and far lie one past the last open square. Without any, the rect runs from 400 with
    // size -800, so its middle is still 0, which Reach uses.
    return {place(left), place(near), place(right) - place(left), place(far) - place(near)};
}

Vec2 OpenLand::Reach(int axis, Band band, float place, float widestGap) const {
    const int first = std::max(LineOf(band.from), 0), last = std::min(LineOf(band.to), kSide - 1);
    const auto isOpen = [&](int i) {
        for (int line = first; line <= last; ++line)
            if (m_squares.test(axis == 0 ? line * kSide + i : i * kSide + line)) return true;
        return false;
    };
    constexpr float kNowhere = std::numeric_limits<float>::max();
    Vec2 piece(0), nearest(0);
    float away = kNowhere;
    for (int i = 0; i < kSide; ++i) {
        if (!isOpen(i)) continue;
        const float from = static_cast<float>(i - kSide / 2) * kSquare;
        // With a widest gap of 5, open squares at -10 to -5 and at 0 to 5 join into one piece from
        // -10 to 5.
        if (away == kNowhere || from - piece.y > widestGap) piece.x = from;
        piece.y = from + kSquare;
        const float distance = std::max({piece.x - place, place - piece.y, 0.0f});
        // Pieces come in rising order, so once the distance grows, whatever follows is farther
        // still.
        if (distance > away) break;
        away = distance;
        nearest = piece;
    }
    if (away < kNowhere) return nearest;
    const Rect area = Area();
    return Vec2(axis == 0 ? area.x + area.width / 2 : area.y + area.height / 2);
}

bool OpenLand::Holds(Vec2 place) const {
    const int square = SquareOf(place);
    return square >= 0 && m_squares.test(square);
}
