#include "scene/camera/OpenLand.h"

#include <algorithm>
#include <cmath>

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
    return {place(left), place(near), place(right) - place(left), place(far) - place(near)};
}

Vec2 OpenLand::Reach(int axis, float bandFrom, float bandTo) const {
    const int first = std::max(LineOf(bandFrom), 0), last = std::min(LineOf(bandTo), kSide - 1);
    int from = kSide, to = -1;
    for (int line = first; line <= last; ++line)
        for (int i = 0; i < kSide; ++i)
            if (m_squares.test(axis == 0 ? line * kSide + i : i * kSide + line))
                from = std::min(from, i), to = std::max(to, i);
    if (to < 0) {
        const Rect area = Area();
        return Vec2(axis == 0 ? area.x + area.width / 2 : area.y + area.height / 2);
    }
    return Vec2(static_cast<float>(from - kSide / 2), static_cast<float>(to + 1 - kSide / 2)) * kSquare;
}

bool OpenLand::Holds(Vec2 place) const {
    const int square = SquareOf(place);
    return square >= 0 && m_squares.test(square);
}
