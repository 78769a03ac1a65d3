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
    // From where to where it reaches at most along one axis (0: x, 1: z), in a band across it, round a place
    // or nearest to it: a wider gap ends it. Where there is none, the middle of the whole land counts.
    struct Band {
        float from, to;
    };
    Vec2 Reach(int axis, Band band, float place, float widestGap) const;

private:
    static constexpr int kSide = 160;    // squares
    static int LineOf(float place);      // of the squares, along either axis
    static int SquareOf(Vec2 place);     // -1 beyond them all

    std::bitset<kSide * kSide> m_squares;
};
