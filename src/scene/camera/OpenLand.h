#pragma once

#include "engine/base/Math.h"

#include <bitset>

// The squares of the ground over which the mist has been lifted.
class OpenLand {
public:
    void Add(const Vec3& place);
    bool Holds(Vec2 place) const;    // x and z
    bool IsEmpty() const { return m_squares.none(); }
    Rect Area() const;    // of x and z, round all of it

private:
    static constexpr int kSide = 160;    // squares
    static int SquareOf(Vec2 place);     // -1 beyond them all

    std::bitset<kSide * kSide> m_squares;
};
