#include "engine/ui/DistanceField.h"

#include <ft2build.h>
#include FT_OUTLINE_H

#include <gtest/gtest.h>

// A ring: a square of 16 pixels, turned clockwise as in most fonts, around one of 8 that is turned the other
// way.
TEST(DistanceField, MeasuresInAndOutOfAShapeWithAHole) {
    std::vector<FT_Vector> points = {{0, 0}, {0, 16}, {16, 16}, {16, 0}, {4, 4}, {12, 4}, {12, 12}, {4, 12}};
    for (FT_Vector& point : points) point = {point.x * 64, point.y * 64};
    // Signed in some versions of FreeType, unsigned in others.
    std::vector<std::remove_pointer_t<decltype(FT_Outline::tags)>> tags(points.size(), FT_CURVE_TAG_ON);
    std::vector<std::remove_pointer_t<decltype(FT_Outline::contours)>> ends = {3, 7};
    FT_Outline ring{2, 8, points.data(), tags.data(), ends.data(), 0};

    const std::vector<uint8_t> field = DrawDistanceField(ring, {-4, 20}, {24, 24}, 4);
    const auto at = [&field](int x, int y) { return int{field[(19 - y) * 24 + x + 4]}; };    // y upwards
    constexpr int kPixel = 128 / 4;
    EXPECT_EQ(at(-4, 19), 0) << "further away than it can tell";
    EXPECT_EQ(at(-1, 5), 128 - kPixel / 2);
    EXPECT_EQ(at(0, 5), 128 + kPixel / 2);
    EXPECT_EQ(at(1, 10), 128 + kPixel * 3 / 2);
    EXPECT_EQ(at(4, 8), 128 - kPixel / 2);
    EXPECT_EQ(at(7, 8), 128 - kPixel * 7 / 2);
    EXPECT_EQ(at(8, 15), 128 + kPixel / 2);
}
