#include "scene/map/WalkingAgent.h"

#include "engine/scene/Object.h"
#include "engine/scene/Scene.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

namespace {
// The open ground before Tuskhold's great hall, and nobody else on it.
class WalkingAgentTest : public testing::Test {
protected:
    WalkingAgent& Add(const Vec3& place) {
        Object& object = studio.GetServices().Get<Scene>().Make("agent", land);
        object.SetPosition(place);
        return object.Add<WalkingAgent>();
    }
    static float Distance(const WalkingAgent& agent, const Vec3& point) {
        return glm::distance(agent.GetObject().Position(), point);
    }

    SceneStudio studio{PROJECT_FOLDER, IVec2(540, 960), false};
    Object* land = studio.Show("env/tuskholdPoster.scene");
};
}    // namespace

TEST_F(WalkingAgentTest, ArrivesInTimeAndHaltsWhenTold) {
    const Vec3 start(6, 0, 18), end(16, 0, 28);
    WalkingAgent& agent = Add(start);
    agent.SetDestination(end);
    studio.Run(0.7);
    agent.Stop();
    const Vec3 halted = agent.GetObject().Position();
    EXPECT_NEAR(glm::distance(start, halted), 7, 1);
    EXPECT_GT(glm::dot(agent.GetObject().Forward(), glm::normalize(end - start)), 0.9f);
    studio.Run(1);
    EXPECT_EQ(agent.GetObject().Position(), halted);
    agent.Resume();
    studio.Run(1);
    EXPECT_TRUE(agent.HasArrived());
    EXPECT_LT(Distance(agent, end), 0.5f);
}

TEST_F(WalkingAgentTest, PassesWhoeverComesOrStandsInTheWay) {
    const Vec3 left(2, 0, 22), right(20, 0, 22);
    WalkingAgent &one = Add(left), &other = Add(right), &idler = Add({11, 0, 22});
    one.SetDestination(right);
    other.SetDestination(left);
    float nearest = 100;
    for (int i = 0; i < 60; ++i) {
        studio.Run(0.05);
        nearest = std::min({nearest, Distance(one, other.GetObject().Position()),
                            Distance(one, idler.GetObject().Position()),
                            Distance(other, idler.GetObject().Position())});
    }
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
    studio.Run(3);
    EXPECT_TRUE(late.HasArrived());
    EXPECT_NEAR(Distance(late, place), 2 * late.radius, 0.5f);
}
