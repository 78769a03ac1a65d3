/*
 * Tests the motion of the interface: easing curves, the animation of a real dialog, tiles in a
 * layout and the swelling of objects. The fixture builds the dialog once for each test and keeps
 * plain pointers into its scene. The tests begin a motion, pass frames of a chosen length and look
 * at place, opacity or scale. Several of them switch the object off midway, as what is cut short
 * must neither call back nor stay half moved.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "presentation/Screens.h"
#include "presentation/animation/LayoutElementAnimator.h"
#include "presentation/animation/Motion.h"
#include "presentation/animation/UIAnimation.h"

namespace {
using EaseType = UITween::EaseType;

class Animations : public testing::Test {
protected:
    Animations() {
        const std::string file = "ui/messageDialogView.view";    // its frame slides and fades
        root = game.Get<NodeFiles>().Build(game.Get<Scene>(), file);
        root->SetActive(true);
        animation = root->GetBelow<UIAnimation>();
        place = animation->GetObject().Get<Rectangle>();
        group = animation->GetObject().Get<CanvasGroup>();
        // Taken before anything plays, so it is the place at which the frame has to end.
        rest = place->Place().y;
    }
    Screens game;
    Object* root;
    UIAnimation* animation;
    Rectangle* place;
    CanvasGroup* group;
    float rest;
    int done = 0;
};
}    // namespace

TEST(UITween, FollowsItsCurves) {
    // The values follow from the formulas: OutQuad at 0.5 is 1 - 0.5 * 0.5 = 0.75, and InOutCubic
    // at 0.25 is 4 * 0.25^3 = 0.0625. The expo, circ and quint cases expect the time itself, as on
    // a straight line. Back and elastic may leave the range from 0 to 1.
    struct {
        EaseType ease;
        float time, value;
    } const cases[] = {
        {EaseType::OutQuad, 0.5f, 0.75f},
        {EaseType::InOutCubic, 0.25f, 0.0625f},
        {EaseType::InOutQuart, 0.75f, 0.96875f},
        {EaseType::InExpo, 0.3f, 0.3f},
        {EaseType::OutCirc, 0.3f, 0.3f},
        {EaseType::InOutQuint, 0.7f, 0.7f},
        {EaseType::InBack, 0.5f, -0.0876975f},
        {EaseType::OutBack, 0.8f, 1.0464504f},
        {EaseType::InOutBack, 0.25f, -0.09968184f},
        {EaseType::InElastic, 0, 0},
        {EaseType::OutElastic, 1, 1},
        {EaseType::OutElastic, 0.5f, 1.015625f},
        {EaseType::OutBounce, 0.5f, 0.765625f},
        {EaseType::InBounce, 0.5f, 0.234375f},
        {EaseType::InOutBounce, 0.75f, 0.8828125f},
    };
    for (const auto& [ease, time, value] : cases)
        EXPECT_NEAR(UITween::Evaluate(ease, time), value, 1e-5) << EnumName(ease);
}

TEST_F(Animations, RunOnRealTimeWhileTheGameStandsStill) {
    game.Get<FrameTime>().SetScale(0);
    game.Frame(0.01);
    animation->Play(true, [&] { ++done; });
    EXPECT_LT(group->alpha, 0.8f) << "the first step belongs to the call";
    // The animation lasts more than 0.25 and at most 0.4 seconds, though the scale of the game's
    // time is 0.
    game.Run(0.25, 0.05);
    EXPECT_EQ(done, 0);
    game.Run(0.15, 0.05);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(group->alpha, 1);
    EXPECT_FLOAT_EQ(place->Place().y, rest);
}

TEST_F(Animations, AreCutShortWithoutACall) {
    animation->Play(false, [&] { ++done; });
    game.Run(0.1, 0.05);
    // Adding 10 instead of 1 would show which of the two callbacks had run. Neither may: the first
    // is replaced here and the second ends with the switching off.
    animation->Play(true, [&] { done += 10; });    // turns round where it is
    game.Run(0.1, 0.05);
    EXPECT_EQ(done, 0);
    root->SetActive(false);
    EXPECT_FALSE(animation->IsPlaying());
    EXPECT_FLOAT_EQ(place->Place().y, rest) << "switched off on its way in, it stands at its end";
    game.Run(1);
    EXPECT_EQ(done, 0);

    animation->Play(true, [&] { ++done; });    // also while its object is off
    game.Run(1);
    EXPECT_EQ(done, 1);
}

TEST_F(Animations, LetATileGlideBackIntoItsLayout) {
    Object& list = game.Get<Scene>().Make("list", root);
    list.Add<Rectangle>().SetSize({100, 500});
    list.Add<LayoutGroup>();
    std::vector<Object*> tiles;
    for (int i = 0; i < 3; ++i) {
        tiles.push_back(&game.Get<Scene>().Make("tile", &list));
        tiles.back()->Add<Rectangle>().SetSize({100, 100});
    }
    game.Frame();
    const auto height = [&](int tile) { return tiles[tile]->Get<Rectangle>()->WorldCenter().y; };
    const float first = height(0), second = height(1);
    LayoutElementAnimator& glide = tiles[0]->Add<LayoutElementAnimator>();
    // Detaches the tile but keeps its room in the list, so the second tile doesn't move up when
    // the first is set elsewhere.
    glide.PreserveLayoutPosition();
    tiles[0]->Get<Rectangle>()->SetPlace({300, -900});
    game.Frame(0.02);
    EXPECT_FLOAT_EQ(height(1), second) << "the place is kept";
    glide.RestoreLayoutPosition(10, [&] { ++done; });
    game.Frame(0.02);
    EXPECT_NE(height(0), first);
    game.Run(3, 0.02);
    EXPECT_EQ(done, 1);
    EXPECT_FLOAT_EQ(height(0), first);
    EXPECT_FALSE(glide.IsDetached());
}

TEST_F(Animations, SwellOnFromTheSizeThatTheyHave) {
    float smallest = 2;
    for (int frame = 0; frame < 100; ++frame) {
        // A new punch comes every 0.05 seconds, before the last one has died down. If each began
        // at size 1 again, the smallest size would fall back towards 1. The first 21 frames are
        // left out, as the size still has to grow.
        if (frame % 5 == 0) motion::Punch(*root);
        game.Frame(0.01);
        if (frame > 20) smallest = std::min(smallest, root->LocalScale().x);
    }
    EXPECT_GT(smallest, 1.1f) << "what grows all the time doesn't tremble";
    game.Run(0.3, 0.01);
    EXPECT_NEAR(root->LocalScale().x, 1, 1e-6);
}

// Views wait for their next use as they were left.
TEST_F(Animations, LeaveNothingAtAnotherSizeThatGoesAmidIt) {
    const std::function<void()> motions[] = {[&] { motion::Punch(*root); },
                                             [&] { motion::Arrive(std::vector{root}); }};
    for (const auto& begin : motions) {
        begin();
        game.Run(0.1, 0.01);
        EXPECT_GT(std::abs(root->LocalScale().x - 1), 0.01f);
        // Switching off sets the size back at once and ends the motion, so nothing goes on when
        // the object is switched on again.
        root->SetActive(false);
        EXPECT_EQ(root->LocalScale().x, 1);
        root->SetActive(true);
        game.Run(0.1, 0.01);
        EXPECT_EQ(root->LocalScale().x, 1);
    }
}

TEST_F(Animations, LetTilesArriveOnceTheirPopupIsThere) {
    Object& first = game.Get<Scene>().Make("first", root);
    Object& second = game.Get<Scene>().Make("second", root);
    root->SetActive(false);
    // Begun while the parent is off, the arrival holds both tiles at size 0 however long that
    // takes. Once the parent is on, they grow one after the other in the order of the list.
    motion::Arrive(std::vector{&first, &second});
    game.Run(1, 0.05);
    EXPECT_EQ(first.LocalScale().x, 0);
    root->SetActive(true);
    game.Run(0.15, 0.01);
    EXPECT_GT(first.LocalScale().x, second.LocalScale().x);
    game.Run(0.5, 0.05);
    EXPECT_EQ(first.LocalScale().x, 1);
    EXPECT_EQ(second.LocalScale().x, 1);
}
