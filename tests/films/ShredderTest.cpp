/*
 * Drives the shredder through its scene with a simulated Up key, lets simulated time pass, and
 * counts the shards and cargo items below the scene to see what was cut, loaded and unloaded. A
 * test puts the machine in place, drives it and then compares with counts taken before. Loading
 * and unloading go on after the key is released, so the runs between the checks are part of what
 * is tested.
 */
#include "ProjectFolder.h"
#include "core/Random.h"
#include "engine/base/Angles.h"
#include "engine/input/Keys.h"
#include "engine/scene/Scene.h"
#include "films/shredder/DestructableOreShard.h"
#include "films/shredder/ShredderCargoItem.h"
#include "films/shredder/ShredderControls.h"
#include "films/shredder/ShredderScript.h"
#include "films/shredder/ShredderUpgradeWall.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

namespace {
// The machine in its field, steered by the arrow keys.
class ShredderTest : public testing::Test {
protected:
    void SetUp() override {
        // By chance a last shard can come after the cargo has gone.
        studio.GetServices().Get<Random>().Seed(7);
        // Shown after the seed is set, so that what the scene draws while loading follows the
        // fixed sequence too.
        scene = studio.Show("env/shredder.scene");
        machine = scene->GetBelow<ShredderControls>();
    }
    void Place(Vec3 place, float heading) {
        machine->GetObject().SetPosition(place);
        machine->GetObject().SetRotation(FromAngles({0, heading, 0}));
        studio.Run(0.1);
    }
    // How far it comes.
    float Drive(float seconds) {
        const Vec3 from = machine->GetObject().Position();
        studio.GetServices().Get<Keys>().Set(Key::Up, true);
        studio.Run(seconds);
        studio.GetServices().Get<Keys>().Release();
        // This is the straight line from start to end, not the length of the way.
        return glm::distance(from, machine->GetObject().Position());
    }
    size_t Cargo() { return scene->AllBelow<ShredderCargoItem>().size(); }
    size_t Shards() { return scene->AllBelow<DestructableOreShard>().size(); }

    SceneStudio studio{ProjectFolder(), IVec2(540, 960), false};
    Object* scene = nullptr;
    ShredderControls* machine = nullptr;
};
}    // namespace

TEST_F(ShredderTest, CutsThenFillsThenUnloads) {
    const size_t whole = Shards();
    Drive(0.9f);
    // Twelve shards became twenty-four, hence twelve more.
    EXPECT_EQ(Shards(), whole + 12);    // of one deposit each shard became two
    EXPECT_EQ(Cargo(), 0u);             // while it cuts, the bin rests
    studio.Run(5);
    EXPECT_GT(Cargo(), 0u);
    // Cutting had added twelve, so by now more than twelve have gone.
    EXPECT_LT(Shards(), whole);

    Place({41, 0, 56}, 90);    // beside the first site
    studio.Run(3);
    EXPECT_EQ(Cargo(), 0u);
}

TEST_F(ShredderTest, NeverCutsGreenOre) {
    const size_t whole = Shards();
    Place({30, 0, -10}, 0);
    Drive(1.5f);
    EXPECT_EQ(Shards(), whole);
}

TEST_F(ShredderTest, IsSlowAtTheWallUntilItIsUpgraded) {
    Place({51, 0, 60}, 180);
    Drive(0.4f);
    // The drive before brings it to the wall and isn't measured. Less than 1 in half a second is a
    // speed below 2, against about 13 after the upgrade.
    EXPECT_LT(Drive(0.5f), 1);
    scene->GetBelow<ShredderUpgradeWall>()->GetObject().SetActive(false);
    machine->UpgradeSpeed();
    studio.Run(0.1);
    EXPECT_NEAR(Drive(0.5f), 6.5f, 0.3f);
}

// The field is laid out for it.
TEST_F(ShredderTest, ItsVideoEndsAtTheSecondSite) {
    scene->GetBelow<ShredderScript>(true)->GetObject().SetActive(true);
    studio.Run(27);
    EXPECT_GT(Cargo(), 30u);
    studio.Run(5);
    EXPECT_LT(Cargo(), 10u) << "only what was still in the air stays";
    EXPECT_LT(glm::distance(machine->GetObject().Position(), Vec3(-26.7f, 0, -22.2f)), 3);
}
