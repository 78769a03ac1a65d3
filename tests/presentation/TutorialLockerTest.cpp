/*
 * Checks the two ways the tutorial points at a button: a lock that darkens everything but its
 * target, and a pointer without darkness. The fixture opens a popup with two buttons, of which
 * m_okButton is the target and m_backButton the one that closes. Callbacks and clicks write words
 * into one string, so a single comparison shows what happened and in which order.
 */
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "presentation/ScreenTutorialLocker.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/items/ItemCollection.h"

// The darkness with a hole, through which the tutorial shows what to tap.

namespace {
class TutorialLocker : public testing::Test {
protected:
    TutorialLocker() {
        // The popup has to be on the screen and at rest before the locker measures its target. The
        // listeners come last and so hear nothing of the setup.
        popup->SetViewActiveImmediate(true);
        game.Run(0.5, 0.05);
        listening.Listen(target.onClick, [this] { told += "clicked "; });
        listening.Listen(popup->onBackButtonClicked, [this] { told += "closed "; });
    }
    Object& Part(const char* field) {
        // Searches the scene at each call and keeps no pointer, so it can be asked before and
        // after the locker changes. The name is that of a field of the locker, not of an object.
        for (const Object* root : game.Get<Scene>().Roots())
            if (auto* locker = root->GetBelow<ScreenTutorialLocker>(true))
                return *FindByFields(*locker, field);
        throw std::runtime_error("no locker");
    }
    bool IsDark() { return Part("m_topBlocker").IsActive(); }
    void Lock() {
        // The callback writes its word when the target is tapped, not when the darkness appears,
        // so the string stays empty after Lock.
        game.Get<ScreenLocker>().LockTutorial(target.GetObject(), [this] { told += "shown "; });
        game.Frame(0.02);
    }

    Screens game;
    // The order of these members matters: the popup comes from the game and both buttons from the
    // popup.
    ViewPtr<ItemCollectionView> popup = game.Open<ItemCollectionView>();
    BaseButton& target = *popup->GetChildObjectByName("m_okButton")->Get<BaseButton>();
    BaseButton& other = *popup->GetChildObjectByName("m_backButton")->Get<BaseButton>();
    std::string told;
    Subscriptions listening;
};
}    // namespace

TEST_F(TutorialLocker, LetsOnlyTheTapOnItsTargetThrough) {
    Lock();
    // The darkness swallows this tap, so nothing closes. A ring answers it and is gone again 0.6 s
    // later.
    game.Tap(other);
    EXPECT_EQ(told, "");
    EXPECT_TRUE(Part("m_ring").IsActive());
    game.Run(0.6, 0.05);
    EXPECT_FALSE(Part("m_ring").IsActive());

    // A finger that slides off the button leaves it as it was.
    bool isHeld = false;
    listening.Listen(target.OnLongPressedStateChanged, [&](bool now) { isHeld = now; });
    game.Press(target);
    game.Run(0.6, 0.05);
    EXPECT_TRUE(isHeld);
    // Pressed on the target and lifted over the other button: the long press ends, but neither
    // button has been clicked and the lock stays.
    game.Lift(other);
    EXPECT_FALSE(isHeld);
    EXPECT_EQ(told, "");

    game.Tap(target);
    // The locker's callback comes before the button's own click. After that the darkness is gone
    // and both buttons work as usual.
    EXPECT_EQ(told, "shown clicked ");
    EXPECT_FALSE(IsDark());
    game.Tap(other);
    game.Tap(target);
    EXPECT_EQ(told, "shown clicked closed clicked ");
}

TEST_F(TutorialLocker, FollowsItsTargetAndEndsWithIt) {
    Lock();
    auto& place = *target.GetObject().Get<Rectangle>();
    const auto distance = [&] {    // of the farthest corners
        const auto hole = Part("m_centerArea").Get<Rectangle>()->WorldCorners(),
                   around = place.WorldCorners();
        // Two opposite corners are compared, so a distance below 1 means that the hole has the
        // place and the size of the target.
        return std::max(glm::distance(hole[0], around[0]), glm::distance(hole[2], around[2]));
    };
    EXPECT_LT(distance(), 1);
    EXPECT_TRUE(Part("m_invertedArrow").IsActive()) << "from below";
    // Puts the middle of the target at a height of 80 and moves it 40 to the left. From a height
    // of 300, for example, 220 is taken away.
    place.SetPlace(place.Place() - Vec2(40, place.WorldCenter().y - 80));
    game.Frame(0.02);
    EXPECT_LT(distance(), 1);
    EXPECT_TRUE(Part("m_arrow").IsActive()) << "no room for the finger below it";
    EXPECT_FALSE(Part("m_invertedArrow").IsActive());

    popup->DeactivateAndRelease();    // the view only waits for its next use
    game.Run(1, 0.05);
    EXPECT_FALSE(IsDark());
    // The lock ended because its target went away, not because of a tap, so its callback must stay
    // silent.
    EXPECT_EQ(told, "");
}

// As when the window was made smaller: nobody could tap it there.
TEST_F(TutorialLocker, FreesTheScreenFromAThingOutsideIt) {
    Lock();
    auto& place = *target.GetObject().Get<Rectangle>();
    place.SetPlace(place.Place() + Vec2(3000, 0));
    game.Frame(0.02);
    EXPECT_TRUE(IsDark());
    // With the target out of reach, a tap anywhere frees the screen. That tap is used up: it
    // neither closes the popup nor calls back.
    game.Tap(other);
    EXPECT_FALSE(IsDark());
    EXPECT_EQ(told, "");
    game.Run(0.6, 0.05);    // later than a double tap
    game.Tap(other);
    EXPECT_EQ(told, "closed ");
}

TEST_F(TutorialLocker, PointsWithoutDarknessUntilAnyTap) {
    auto& locker = game.Get<ScreenLocker>();
    const Vec2 beside = target.GetObject().Get<Rectangle>()->WorldCenter() + Vec2(0, 80);
    // The first round taps the wrong button and the second the target. Either ends the pointing
    // and gets through to its button, but just the target calls back.
    for (BaseButton* tapped : {&other, &target}) {
        locker.PointAt(target.GetObject(), [this] { told += "followed "; });
        game.Run(0.2, 0.05);
        // A tap this early, 0.2 s after the pointing began, must not end it. The player may still
        // be tapping for the step before.
        game.Get<Touches>().Press(0, beside);    // the second of a double tap that led here
        game.Frame(0.02);
        game.Get<Touches>().Release(0, beside);
        game.Run(0.5, 0.05);
        EXPECT_TRUE(locker.IsPointing());
        EXPECT_FALSE(IsDark());
        game.Tap(*tapped);
        game.Frame(0.02);
        EXPECT_FALSE(locker.IsPointing());
    }
    // Here the click comes before the callback, the other way round than with the dark lock.
    EXPECT_EQ(told, "closed clicked followed ");
}
