/*
 * Checks the physics by what bodies report and where they end up. Put makes an object with a
 * collider and a body and subscribes to its entering and leaving, which are written into one
 * shared diary. A test places bodies, lets the game run for some simulated seconds, then takes the
 * diary with Heard or looks at positions.
 */
#include "engine/physics/Physics.h"

#include "TestGame.h"
#include "engine/input/Collider.h"
#include "engine/physics/Body.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

namespace {
// A floor, and what is put above it.
class PhysicsTest : public testing::Test {
protected:
    PhysicsTest() { Put("floor", {0, -1, 0}, {20, 2, 20}, Body::Kind::Solid); }

    Body& Put(const std::string& name, Vec3 place, Vec3 size, Body::Kind kind) {
        Object& object = game.Get<Scene>().MakeHidden(name);
        object.SetPosition(place);
        object.Add<Collider>().size = size;
        auto& body = object.Add<Body>();
        body.kind = kind;
        object.SetActive(true);
        heard.Listen(body.onEntered,
                     [this, name](Body& other) { diary += name + "+" + other.GetObject().Name() + " "; });
        heard.Listen(body.onLeft,
                     [this, name](Body& other) { diary += name + "-" + other.GetObject().Name() + " "; });
        return body;
    }
    std::string Heard() { return std::exchange(diary, ""); }

    TestGame game;
    std::string diary;
    // Declared last and so destroyed first: the handlers write to the diary and are attached to
    // bodies of the game, so they go before both.
    Subscriptions heard;
};
}    // namespace

TEST_F(PhysicsTest, LooseBodiesFallThroughTriggersOntoSolidOnes) {
    // The floor's top is at y 0 (centre -1, half height 1), so a stone of size 1 rests with its
    // centre at 0.5. Landing on the floor writes nothing, though the floor is listened to as well.
    Put("gate", {0, 5, 0}, {4, 1, 4}, Body::Kind::Trigger);
    Body& stone = Put("stone", {0, 8, 0}, Vec3(1), Body::Kind::Loose);
    game.Run(0.5);
    EXPECT_EQ(Heard(), "");
    game.Run(3);
    EXPECT_EQ(Heard(), "gate+stone stone+gate gate-stone stone-gate ");
    EXPECT_NEAR(stone.GetObject().Position().y, 0.5f, 0.05f);

    stone.Push({0, 10, 0});
    game.Run(0.3);
    EXPECT_GT(stone.GetObject().Position().y, 2);
}

TEST_F(PhysicsTest, AMeshIsInTheWayAsItLooks) {
    Object& hopper = game.Get<Scene>().MakeHidden("hopper");
    auto& shape = hopper.Add<Collider>();
    shape.shape = Collider::Shape::Mesh;
    shape.model = "ads/field.glb#hopper";
    hopper.Add<Body>().kind = Body::Kind::Solid;
    hopper.SetActive(true);
    const Body& into = Put("into", {0, 12, 0}, Vec3(1), Body::Kind::Loose);
    const Body& beside = Put("beside", {0, 12, 8}, Vec3(1), Body::Kind::Loose);
    game.Run(4);
    EXPECT_GT(into.GetObject().Position().y, 3);
    EXPECT_LT(beside.GetObject().Position().y, 1);
}

// Triggers move with their objects, and whoever is switched off has left.
TEST_F(PhysicsTest, TriggersNoticeEachOther) {
    Body& machine = Put("machine", {9, 5, 0}, Vec3(2), Body::Kind::Trigger);
    Body& wall = Put("wall", {0, 5, 0}, Vec3(2), Body::Kind::Trigger);
    game.Run(0.2);
    EXPECT_EQ(Heard(), "");
    machine.GetObject().SetPosition({1, 5, 0});
    game.Run(0.2);
    EXPECT_EQ(Heard(), "machine+wall wall+machine ");
    wall.GetObject().SetActive(false);
    game.Run(0.2);
    // Only the machine reports this: the wall, being switched off, writes no line of its own.
    EXPECT_EQ(Heard(), "machine-wall ");
}

TEST_F(PhysicsTest, FindsWhoReachesIntoABall) {
    Body& near = Put("near", {3, 5, 0}, Vec3(2), Body::Kind::Trigger);
    Put("far", {5, 5, 0}, Vec3(2), Body::Kind::Trigger);
    // The ball reaches to x 2.5. The near box spans 2 to 4 and counts although its centre is
    // outside; the far one starts at 4.
    EXPECT_EQ(game.Get<Physics>().InBall({0, 5, 0}, 2.5f), std::vector<Body*>{&near});
}

TEST_F(PhysicsTest, StepsAreAsLongInEveryFrame) {
    int steps = 0;
    heard.Listen(game.Get<Physics>().onStep, [&] { ++steps; });
    game.Run(1, 0.1);
    game.Run(1, 0.007);
    // That is 50 steps for each of the two simulated seconds, whether a frame lasts 0.1 or 0.007;
    // one step of rounding is allowed.
    EXPECT_NEAR(steps, 100, 1);
}
