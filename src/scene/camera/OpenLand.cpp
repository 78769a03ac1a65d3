#include "scene/camera/OpenLand.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kSquare = 5;    // units: the shapes that lift the mist are cut as finely
}    // namespace

int OpenLand::SquareOf(Vec2 place) {
    const int column = static_cast<int>(std::floor(place.x / kSquare)) + kSide / 2;
    const int row = static_cast<int>(std::floor(place.y / kSquare)) + kSide / 2;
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

bool OpenLand::Holds(Vec2 place) const {
    const int square = SquareOf(place);
    return square >= 0 && m_squares.test(square);
}
