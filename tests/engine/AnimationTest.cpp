/*
 * Plays prefabs in a SceneStudio and checks what their animators and particle systems have done
 * after a stretch of time. A test sets parameters or triggers first and then calls studio.Run,
 * because states, events and particles move on only while frames run. kStep is the length of one
 * frame, so running one kStep shows a single decision of the animator.
 */
#include "ProjectFolder.h"
#include "engine/anim/Animator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/scene/Scene.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>

// Writes down what a clip calls, and how high the pick's edge is at that moment.
class ClipDiary : public Component, public ClipEventListener {
public:
    void OnClipEvent(std::string_view function) override {
        calls.emplace_back(function);
        // Read during the call, so the pose of this pass must be applied before its events go out.
        heights.push_back(GetObject().Children().front()->Position().y);
    }
    std::vector<std::string> calls;
    std::vector<float> heights;

private:
    HAS_FIELDS(ClipDiary);
};
FIELDS(ClipDiary, Component)

namespace {
constexpr double kStep = 1 / 30.;

class AnimationTest : public testing::Test {
protected:
    SceneStudio studio{ProjectFolder(), {90, 160}, false};
};

TEST_F(AnimationTest, ClipEventsComeOnceAPassAndFindTheirPose) {
    Object* miner = studio.Show("prefab/miner.scene");
    ASSERT_TRUE(miner);
    Animator& animator = *miner->Get<Animator>();
    ClipDiary& diary = miner->Add<ClipDiary>();
    Clip& clip = *animator.Clips().front();
    const float length = clip.Length();
    // Added out of order on purpose: calls must follow the time within the clip, not the order of
    // adding.
    clip.AddEvent(0.5f * length, "Strike");
    clip.AddEvent(0, "Begin");

    animator.Play("Mining", 0.9f);
    studio.Run(2.5 * length);    // up to 3.4 lengths
    // From 0.9 to 3.4 lengths the clip passes 1.0, 1.5, 2.0, 2.5 and 3.0, which gives these five
    // calls; the Strike at 3.5 is not reached.
    EXPECT_EQ(diary.calls, (std::vector<std::string>{"Begin", "Strike", "Begin", "Strike", "Begin"}));
    EXPECT_LT(diary.heights[1], 1) << "the pick is down when it strikes";
    EXPECT_GT(diary.heights[0], 1.2f) << "and up when the clip begins";

    diary.calls.clear();
    animator.SetFloat("MiningSpeed", 100);    // frames longer than the clip count as one pass each
    studio.Run(2 * kStep);
    EXPECT_EQ(std::count(diary.calls.begin(), diary.calls.end(), "Strike"), 2);
}

TEST_F(AnimationTest, StatesGiveWayAsTheirTransitionsSay) {
    Object* porter = studio.Show("prefab/porter.scene");
    ASSERT_TRUE(porter);
    Animator& animator = *porter->Get<Animator>();
    // GroundSpeed drives the walking clip, so 0 keeps it at the share it was started with.
    animator.SetFloat("GroundSpeed", 0);
    animator.SetBool("HasCargo", true);
    animator.Play("WalkLoaded", 0.25f);
    studio.Run(10 * kStep);
    EXPECT_FLOAT_EQ(animator.Share(), 0.25f) << "the parameter holds the clip";

    animator.SetBool("HasCargo", false);
    studio.Run(kStep);
    EXPECT_EQ(animator.State(), "Walk");
    EXPECT_FLOAT_EQ(animator.Share(), 0.25f) << "feet go on where they were";

    animator.SetTrigger("Walk");    // nothing to do for it yet: it waits
    studio.Run(kStep);
    EXPECT_EQ(animator.State(), "Walk");
    // Idle is taken at once. The Walk trigger set earlier still waits and leads back one frame
    // later, since a frame makes one change of state.
    animator.SetTrigger("Idle");
    studio.Run(kStep);
    EXPECT_EQ(animator.State(), "Idle");
    studio.Run(kStep);
    EXPECT_EQ(animator.State(), "Walk") << "the trigger that waited is taken now, once";
    // Had either trigger stayed set, the state would change again within these ten frames.
    studio.Run(10 * kStep);
    EXPECT_EQ(animator.State(), "Walk");
}

TEST_F(AnimationTest, ParticlesBegunWhileOffFlyOnceOn) {
    Object* stage = studio.Show("prefab/greenLight.scene");
    Object& sparks = stage->GetScene().MakeHidden("sparks", stage);
    ParticleSystem& particles = sparks.Add<ParticleSystem>();
    particles.rate = 300;
    // A life of ten seconds outlasts the test, so an empty system can't mean that its particles
    // have died.
    particles.life = {10, 10};
    particles.Play();
    studio.Run(0.1);
    EXPECT_TRUE(particles.IsEmpty());
    sparks.SetActive(true);
    studio.Run(0.1);
    EXPECT_FALSE(particles.IsEmpty());

    particles.Stop();
    particles.Restart();
    // Emitted near the origin before the object jumps to x = 100. Bounds that still begin below 20
    // show that particles live in world space and don't follow their object.
    particles.Emit(15, {5, 0, 0});
    sparks.SetPosition({100, 0, 0});    // what flies already stays behind
    studio.Run(kStep);
    EXPECT_LT(particles.WorldBounds().min.x, 20);
}
}    // namespace
