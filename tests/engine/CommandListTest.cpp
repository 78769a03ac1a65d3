/*
 * Carries out recorded CommandLists on an offscreen frame and judges the pixels that come back. A
 * list only notes its commands; nothing is drawn until Context().Execute, so the frame must hold
 * its content before that call. The studio owns the services, and through them the device on which
 * each test draws and reads.
 */
#include "ProjectFolder.h"
#include "engine/gfx/CommandList.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>

namespace {
class CommandListTest : public testing::Test {
protected:
    CommandListTest() {
        effects.shader = "postEffects";
        // A pass over the full screen needs neither culling nor depth, and writing depth would
        // disturb what is drawn later.
        effects.state = {.cull = DrawState::Cull::None, .testsDepth = false, .writesDepth = false};
    }
    RenderContext& Context() { return studio.GetServices().Get<RenderContext>(); }

    SceneStudio studio{ProjectFolder(), {64, 128}};
    Material effects;
};

// As a popup freezes the picture behind it: one name serves textures of two sizes on the way.
TEST_F(CommandListTest, BlursACopyOfTheFrameThroughTemporaryTextures) {
    Device& device = Context().GetDevice();
    Context().BeginFrame();
    const Color white;
    // Scissor rows count from the bottom and picture rows from the top, so the white half is read
    // at row 107 and the other at row 20.
    device.SetState({.scissor = {0, 0, 64, 64}});    // the lower half
    device.Clear(&white, nullptr);

    CommandList freeze("freeze");
    // Releasing the source after each pass frees its name, which lets "_Pass1" come back at 16 x
    // 32 after it was 32 x 64.
    const auto draw = [&](const char* from, const char* to, int size, int pass) {
        freeze.GetTemporary(to, {.width = size, .height = size * 2});
        freeze.SetTexture("_PostFXSource", from);
        freeze.SetTarget(to);
        freeze.DrawFullScreen(effects, pass);
        freeze.Release(from);
    };
    freeze.GetTemporary("_Grab", {.width = 64, .height = 128});
    freeze.Copy(Surface::CameraTarget(), "_Grab");
    draw("_Grab", "_Pass1", 32, 3);
    draw("_Pass1", "_Pass2", 16, 3);
    draw("_Pass2", "_Pass1", 16, 1);
    draw("_Pass1", "_Cache", 16, 2);
    freeze.Copy("_Cache", Surface::CameraTarget());
    freeze.SetTarget(Surface::CameraTarget());
    // Nothing is cleared in between, so the second round blurs an already blurred frame; the wide
    // tolerance at the edge allows for that.
    for (int frame = 0; frame < 2; ++frame) {    // a list can be carried out again
        Context().Execute(freeze);
        const Picture picture = device.ReadBack();
        EXPECT_LT(picture.At(32, 20)[0], 5);
        EXPECT_GT(picture.At(32, 107)[0], 250);
        EXPECT_NEAR(picture.At(32, 64)[0], 128, 60) << "the edge is soft now";
    }
}

TEST_F(CommandListTest, SmoothsEdgesInTargetsWithManySamples) {
    ASSERT_TRUE(studio.Show("prefab/miner.scene"));
    // Time stands still from here on, so both shots show the same pose and differ only in their
    // edges.
    studio.GetServices().Get<FrameTime>().SetScale(0);
    studio.Run(0.1);
    const Picture hard = studio.Shot();

    const RenderTexture smooth(Context().GetDevice(), {.width = 64, .height = 128, .samples = 4}, true);
    studio.GetServices().Get<RenderWorld>().MainCamera()->targetTexture = &smooth;
    studio.Run(0.05);
    CommandList show("show");
    // The camera now draws into the texture, and Shot reads the frame, so the samples must first
    // be merged into it by this copy.
    show.Copy(smooth, Surface::CameraTarget());
    Context().Execute(show);
    const double difference = PictureDifference(studio.Shot(), hard);
    EXPECT_GT(difference, 0.1) << "edges have changed";
    EXPECT_LT(difference, 6) << "and nothing else has";
}
}    // namespace
