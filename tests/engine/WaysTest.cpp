/*
 * Bakes flat ground made of triangles into bytes, loads these again and asks for ways across it.
 * What can't be baked, loaded or reached comes back as an error text, a null pointer or an empty
 * way.
 */
#include "engine/nav/Ways.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

namespace {
void AddField(std::vector<Vec3>& triangles, float left, float near, float right, float far) {
    const Vec3 a{left, 0, near}, b{right, 0, near}, c{right, 0, far}, d{left, 0, far};
    triangles.insert(triangles.end(), {a, b, c, a, d, c});    // one of each winding
}
}    // namespace

TEST(Ways, LeadRoundTheCornerAndNowhereElse) {
    std::vector<Vec3> ground;
    AddField(ground, 0, 0, 10, 40);    // an L: up, then right
    AddField(ground, 0, 30, 40, 40);
    AddField(ground, 60, 0, 80, 20);    // an island
    std::string error;
    const std::vector<std::byte> baked = Ways::Bake(ground, {}, error);
    ASSERT_TRUE(error.empty()) << error;
    const std::unique_ptr<Ways> ways = Ways::Load(baked);
    ASSERT_TRUE(ways);

    // The goal floats 3 above the ground, and the way ends on the ground below it. Its second
    // point must hug the inner corner of the L at (10, 30).
    const std::vector<Vec3> way = ways->Find({5, 0, 2}, {38, 3, 35});
    ASSERT_GE(way.size(), 3u);
    EXPECT_LT(glm::distance(way.front(), Vec3(5, 0, 2)), 0.7f);
    EXPECT_LT(glm::distance(way.back(), Vec3(38, 0, 35)), 0.7f);
    EXPECT_LT(glm::distance(way[1], Vec3(10, 0, 30)), 2.5f);
    // No half ways: a goal on the island gives an empty list, just like one far off any ground.
    EXPECT_TRUE(ways->Find({5, 0, 2}, {70, 0, 10}).empty());
    EXPECT_TRUE(ways->Find({5, 0, 2}, {300, 0, 10}).empty());
}

TEST(Ways, RefuseWhatIsNoGround) {
    std::string error;
    EXPECT_TRUE(Ways::Bake({}, {}, error).empty());
    EXPECT_FALSE(error.empty());
    EXPECT_FALSE(Ways::Load({}));
    EXPECT_FALSE(Ways::Load(std::vector<std::byte>(5000)));
}
