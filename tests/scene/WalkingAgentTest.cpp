/*
 * Runs walking agents over baked ground in fixed steps of 0.05 seconds and judges them by where
 * they stand. The fixture supplies the ground, and each test places its agents, gives them
 * destinations and lets frames pass. Distances between centres are measured against two radii, the
 * point at which two agents touch.
 */
#include "scene/map/WalkingAgent.h"

#include "TestGame.h"
#include "engine/scene/Scene.h"
#include "scene/map/WalkingGround.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

#include <algorithm>

namespace {
// Tuskhold's open ground, with nobody and nothing on it.
class WalkingAgentTest : public testing::Test {
protected:
    WalkingAgentTest() {
        // The path is written while the land is still hidden, so that it is in place when the
        // ground is activated.
        void* ways = WalkingGround::StaticClass().FindField("ways")->address(&land.Add<WalkingGround>());
        *static_cast<std::string*>(ways) = "models/camp/tuskhold/baked.ways";
        land.SetActive(true);
    }
    WalkingAgent& Add(const Vec3& place) {
        Object& object = game.Get<Scene>().Make("agent", &land);
        object.SetPosition(place);
        return object.Add<WalkingAgent>();
    }
    static float Distance(const WalkingAgent& agent, const Vec3& point) {
        return glm::distance(agent.GetObject().Position(), point);
    }

    // Must stay declared before land, whose initializer takes the scene from it.
    TestGame game;
    Object& land = game.Get<Scene>().MakeHidden("land");
};
}    // namespace

TEST_F(WalkingAgentTest, ArrivesInTimeAndHaltsWhenTold) {
    const Vec3 start(6, 0, 18), end(16, 0, 28);
    WalkingAgent& agent = Add(start);
    agent.SetDestination(end);
    game.Run(0.7, 0.05);
    agent.Stop();
    const Vec3 halted = agent.GetObject().Position();
    // The whole way is about 14.1 long, so 0.7 seconds should cover about half of it and leave the
    // rest for the second after Resume.
    EXPECT_NEAR(glm::distance(start, halted), 7, 1);
    EXPECT_GT(glm::dot(agent.GetObject().Forward(), glm::normalize(end - start)), 0.9f);
    game.Run(1, 0.05);
    EXPECT_EQ(agent.GetObject().Position(), halted);
    // No destination is given again, so the agent has to keep the old one through Stop.
    agent.Resume();
    game.Run(1, 0.05);
    EXPECT_TRUE(agent.HasArrived());
    EXPECT_LT(Distance(agent, end), 0.5f);
    EXPECT_FALSE(agent.SetDestination({0, 0, -160})) << "that is water";
}

TEST_F(WalkingAgentTest, PassesWhoeverComesOrStandsInTheWay) {
    const Vec3 left(2, 0, 22), right(20, 0, 22);
    // The idler stands at x 11, exactly between 2 and 20, so both walkers have to go round it as
    // well as each other.
    WalkingAgent &one = Add(left), &other = Add(right), &idler = Add({11, 0, 22});
    one.SetDestination(right);
    other.SetDestination(left);
    float nearest = 100;
    for (int i = 0; i < 60; ++i) {
        game.Frame(0.05);
        nearest = std::min({nearest, Distance(one, other.GetObject().Position()),
                            Distance(one, idler.GetObject().Position()),
                            Distance(other, idler.GetObject().Position())});
    }
    // Bodies may overlap a little: with a radius of 0.5, centres may come as near as 0.8 instead
    // of 1.
    EXPECT_GT(nearest, 0.8f * 2 * one.radius);
    EXPECT_LT(Distance(one, right), 1);
    EXPECT_LT(Distance(other, left), 1);
    EXPECT_EQ(idler.GetObject().Position(), Vec3(11, 0, 22));
}

TEST_F(WalkingAgentTest, EndsBesideWhoeverHasTakenThePlace) {
    const Vec3 place(10, 0, 22);
    Add(place);
    WalkingAgent& late = Add({20, 0, 22});
    late.SetDestination(place);
    game.Run(3, 0.05);
    // Arrival counts here although the agent's centre stays about two radii from the point it was
    // sent to.
    EXPECT_TRUE(late.HasArrived());
    EXPECT_NEAR(Distance(late, place), 2 * late.radius, 0.5f);
}

TEST_F(WalkingAgentTest, ThoseWhoSetOutTogetherDrawApart) {
    WalkingAgent* agents[] = {&Add({4, 0, 20}), &Add({5, 0, 21.5f}), &Add({5, 0, 18.5f})};
    for (WalkingAgent* agent : agents) agent->SetDestination({30, 0, 24});
    game.Run(2, 0.05);
    for (const auto& [one, other] : {std::pair(0, 1), {1, 2}, {2, 0}})
        EXPECT_GT(Distance(*agents[one], agents[other]->GetObject().Position()),
                  1.4f * 2 * agents[one]->radius);
}
