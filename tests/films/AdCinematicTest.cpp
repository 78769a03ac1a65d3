/*
 * Tests timed steps, the camera's flight and the cleaning up after an advertising scene, each in a
 * game whose time is run forward by hand. What happened is read from the log, frame counts, places
 * and the counts of things still held.
 */
#include "engine/base/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/scene/Scene.h"
#include "films/AdCamera.h"
#include "films/AdCinematicPlayer.h"
#include "films/AdSceneActivity.h"
#include "films/shredder/ShredderControls.h"
#include "presentation/ActivityController.h"
#include "presentation/Screens.h"
#include "presentation/resources/ResourceCache.h"

#include <gtest/gtest.h>

namespace {
// An empty activity to go to, so that the scene before it is left.
class NextScreen : public Activity {
    HAS_FIELDS(NextScreen);
};
}    // namespace
FIELDS(NextScreen, Activity)

TEST(AdCinematic, PlaysStepsAtTheirTimes) {
    TestGame game;
    std::string log;
    const Log::Capture capture([&](LogLevel, std::string_view line) { log += line; }, true);
    std::vector<int64_t> frames;
    const auto note = [&] { frames.push_back(game.Get<FrameTime>().Count()); };
    auto& player = game.Get<Scene>().Make("player").Add<AdCinematicPlayer>();

    // At double speed: half a second of pause, one of the first step.
    player.Play({{nullptr, 1}, {note, 2}, {note, 0.01f}, {note, 0.5f}}, 2);
    // The step without an action is not counted: (2 + 0.01 + 0.5) / 2 = 1.255.
    EXPECT_EQ(log, "AdCinematicPlayer: Script duration: 1.255");
    // Just short of the pause of 1 / 2 = 0.5 seconds.
    game.Run(0.45);
    EXPECT_TRUE(frames.empty());
    game.Run(2);
    ASSERT_EQ(frames.size(), 3u);
    // The first step lasts 2 / 2 = 1 second, which is about ten frames here.
    EXPECT_NEAR(static_cast<double>(frames[1] - frames[0]), 10, 1);
    // The second step lasts 0.005 seconds, less than a frame, so the third is played in the same
    // one.
    EXPECT_EQ(frames[1], frames[2]);
}

TEST(AdCinematic, CameraMovesFirstAndTurnsAfterwards) {
    TestGame game;
    Scene& scene = game.Get<Scene>();
    Object& goal = scene.MakeHidden("goal");
    goal.SetPosition({10, 0, 0});
    // A half turn about the y axis, with w given first.
    goal.SetRotation({0, 0, 1, 0});
    Object& eye = scene.MakeHidden("eye");
    auto& camera = eye.Add<AdCamera>();
    camera.autostart = true;
    camera.endCamera = &goal.Add<Camera>();
    // Switched on only now, when the fields that autostart relies on are set.
    eye.SetActive(true);

    game.Run(4);
    // More than half the way is done, yet the rotation is still untouched.
    EXPECT_GT(eye.Position().x, 5);
    EXPECT_EQ(eye.Rotation(), Quat(1, 0, 0, 0));
    game.Run(7);
    EXPECT_EQ(eye.Position(), goal.Position());
    EXPECT_LT(eye.Forward().z, -0.99f);
}

TEST(AdScene, GoesWithAllThatItHasChanged) {
    Screens game;
    const auto machines = [&] {
        size_t count = 0;
        // Counts across all roots, so a machine left behind outside the activity's own would be
        // found too.
        for (const Object* root : game.Get<Scene>().Roots())
            count += root->AllBelow<ShredderControls>(true).size();
        return count;
    };
    // Taken before the scene is entered, as the number to which the cache must return.
    const int held = game.Get<ResourceCache>().HeldCount();
    const auto data = std::make_shared<AdSceneActivity::TransitionData>();
    data->scene = "env.shredder";
    game.Get<ActivityController>().EnterActivity<AdSceneActivity>(data);
    game.Run(1);
    EXPECT_EQ(machines(), 1u);

    game.Get<FrameTime>().SetScale(1.4f);    // as scripts do
    game.Get<ActivityController>().EnterActivity<NextScreen>();
    game.Run(1);
    EXPECT_EQ(machines(), 0u);
    EXPECT_EQ(game.Get<ResourceCache>().HeldCount(), held);
    EXPECT_EQ(game.Get<FrameTime>().Scale(), 1);
}
