/*
 * Plays the Tuskhold scenes with taps and right clicks, or by calling the units directly, then
 * lets simulated time run and checks selection, orders, trade, building and the two videos. Names
 * lead from the tests to the objects: lookups go through the scene pointer at each call, so they
 * follow a test that shows another scene. The references to the main component and the hero are
 * bound once, to the first scene, so tests that change the scene look these up anew.
 */
#include "ProjectFolder.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Collider.h"
#include "engine/input/RightButton.h"
#include "engine/input/Touches.h"
#include "engine/scene/Object.h"
#include "films/AdCinematicBase.h"
#include "films/tuskhold/TuskholdCS.h"
#include "films/tuskhold/TuskholdChest.h"
#include "films/tuskhold/TuskholdFactory.h"
#include "films/tuskhold/TuskholdGreedyOrc.h"
#include "films/tuskhold/TuskholdHero.h"
#include "films/tuskhold/TuskholdMain.h"
#include "films/tuskhold/TuskholdMenu.h"
#include "films/tuskhold/TuskholdMine.h"
#include "films/tuskhold/TuskholdMiner.h"
#include "films/tuskhold/TuskholdPorter.h"
#include "presentation/widgets/BaseButton.h"
#include "scene/camera/CameraRig.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

namespace {
// Tuskhold, played with the mouse.
class Tuskhold : public testing::Test {
protected:
    // The members are initialized before this body runs, so the scene is already shown and gets
    // its first moments here.
    Tuskhold() { studio.Run(0.2); }

    template <class T>
    T& Find(const char* id) {
        for (T* found : scene->AllBelow<T>(true))
            if (found->GetObject().Name() == id) return *found;
        // A reference can't be empty, so a missing name ends the test here, and the message is the
        // name itself.
        throw std::runtime_error(id);
    }
    TuskholdSelectable& Thing(const char* id) { return Find<TuskholdSelectable>(id); }

    Vec2 PixelOf(const Vec3& place) { return Vec2(Find<CameraRig>("rig").GetCamera().ToScreen(place)); }
    // The finger goes down, moves and lifts with a short run after each step, so the game meets
    // them one after another. With the default way it stays on its pixel. With {60, 0} it lifts 60
    // pixels further right, which makes it a drag.
    void Tap(Vec2 pixel, Vec2 way = Vec2(0)) {
        Touches& touches = studio.GetServices().Get<Touches>();
        touches.Press(0, pixel);
        studio.Run(0.05);
        touches.Move(0, pixel + way);
        studio.Run(0.05);
        touches.Release(0, pixel + way);
        studio.Run(0.1);
    }
    // Both halves of the click come before the run, so a single run has to handle them together.
    void RightClick(Vec2 pixel) {
        RightButton& button = studio.GetServices().Get<RightButton>();
        button.Press(pixel);
        button.Release(pixel);
        studio.Run(0.1);
    }
    static float Distance(const Component& one, const Vec3& place) {
        return glm::distance(one.GetObject().Position(), place);
    }

    // The order of these members matters. The studio has to exist before it can show the scene,
    // and the scene before the main component and the hero can be found in it.
    SceneStudio studio{ProjectFolder(), IVec2(540, 960), false};
    Object* scene = studio.Show("env/tuskhold.scene");
    TuskholdMain& main = *scene->Get<TuskholdMain>();
    TuskholdHero& hero = Find<TuskholdHero>("hero");
};
}    // namespace

TEST_F(Tuskhold, TheLeftButtonSelectsAndTheRightOneGivesOrders) {
    // The hero's pixel is taken while he stands at his start, three units above his position. It
    // is no longer valid once he walks, and the taps on him all come before that.
    const Vec2 onHero = PixelOf(hero.GetObject().Position() + Vec3(0, 3, 0)), onGround = PixelOf({10, 0, 25});
    RightClick(onGround);
    EXPECT_FALSE(hero.IsWalking()) << "nobody is selected";
    Tap(onHero);
    EXPECT_EQ(main.Selected(), &Selectable(hero));
    Tap(onHero);
    EXPECT_EQ(main.Selected(), nullptr);
    Tap(onHero);
    Tap(onGround, {60, 0});
    EXPECT_EQ(main.Selected(), &Selectable(hero)) << "dragging the land is no tap";

    // The point is asked for before the order is given, so the later distance is measured to where
    // the click pointed at that time.
    const Vec3 target = main.GroundUnder(onGround);
    RightClick(onGround);
    EXPECT_TRUE(hero.IsWalking());
    studio.Run(6);
    EXPECT_FALSE(hero.IsWalking());
    EXPECT_LT(Distance(hero, target), 2);
    Tap(onGround);
    EXPECT_EQ(main.Selected(), nullptr);
}

TEST_F(Tuskhold, TheGreedyOrcLeavesHisChestForBootsOnly) {
    TuskholdGreedyOrc& orc = Find<TuskholdGreedyOrc>("greedyOrc");
    // The wish is found by its place among the orc's children. Reordering them in the scene would
    // make the test look at another object.
    Object &wish = *orc.GetObject().Children()[2], &chest = Thing("chest").GetObject();
    const Vec3 home = orc.GetObject().Position();
    // The hero comes with empty hands first and with ore second. Both times the wish shows after
    // four seconds, is gone after nine, and he keeps what he brought.
    for (const CargoType wrong : {CargoType::None, CargoType::Ore}) {
        if (wrong != CargoType::None) hero.PickUp(wrong);
        hero.DoAction(Selectable(orc));
        studio.Run(4);
        EXPECT_TRUE(wish.IsActive()) << EnumName(wrong);
        studio.Run(5);
        EXPECT_FALSE(wish.IsActive());
        EXPECT_EQ(hero.Cargo(), wrong);
        EXPECT_FALSE(chest.Get<Collider>()->IsActive());
        hero.DropDown();
    }
    hero.PickUp(CargoType::Boots);
    hero.DoAction(Selectable(orc));
    // The hero is still where the last round led him, so one second is enough to hand over the
    // boots.
    studio.Run(1);
    EXPECT_EQ(hero.Cargo(), CargoType::None);
    EXPECT_TRUE(chest.Get<Collider>()->IsActive());
    studio.Run(6);
    EXPECT_GT(Distance(orc, home), 30);
}

TEST_F(Tuskhold, BuildingsArePaidForBuiltAndUsed) {
    TuskholdCS& site = Find<TuskholdCS>("factoryCS");
    TuskholdFactory& factory = Find<TuskholdFactory>("factoryHall");
    main.BuildFactory();
    EXPECT_EQ(main.Coins(), -100) << "nobody asks whether there is enough";
    hero.DoAction(Selectable(site));
    // The building time is bracketed: unfinished after four seconds, walk included, and finished
    // after seven.
    studio.Run(4);
    EXPECT_FALSE(site.IsFinished());
    EXPECT_LT(Distance(hero, site.GetObject().Position()), 11) << "nobody builds from afar";
    studio.Run(3);
    EXPECT_TRUE(site.IsFinished());
    EXPECT_FALSE(site.IsActive());

    factory.Craft();
    studio.Run(1.6);
    factory.Craft();    // paid for nothing: a pair lies ready
    studio.Run(1.6);
    // The two crafts took the coins from -100 to -300, so the second was charged although it added
    // no pair.
    EXPECT_EQ(main.Coins(), -300);
    hero.DoAction(Selectable(factory));
    studio.Run(2);
    EXPECT_EQ(hero.Cargo(), CargoType::Boots);
    EXPECT_FALSE(factory.IsItemReady());
}

TEST_F(Tuskhold, PortersBringOreAgainAndAgain) {
    TuskholdSelectable& mine = Thing("mine1");
    main.BuildGreatHall();
    hero.DoAction(Thing("greatHallCS"));
    studio.Run(9);
    // Read after the hall is paid for, so that its price stays out of the sum below.
    const int before = main.Coins();
    for (int i = 0; i < 3; ++i) main.SpawnPorter()->DoAction(mine);    // all from the same spot
    main.SpawnMiner()->DoAction(mine);
    const int paid = before - main.Coins();
    studio.Run(40);
    // Adding what the units cost leaves the income alone. With 500 before and 200 paid, the work
    // starts at 300 coins, and 1200 at the end give 1200 + 200 - 500 = 900. That is the least
    // expected here: three porters with three loads of 100 each.
    EXPECT_GE(main.Coins() + paid - before, 3 * 3 * 100);
    EXPECT_LT(Distance(*main.GetMiner(0), mine.GetObject().Get<TuskholdMine>()->minerPoint->Position()), 2);
}

TEST_F(Tuskhold, OnlyAWorkshopThatMakesBootsOffersThem) {
    // Assigning the member makes Thing search the new scene. The main component has to be fetched
    // again, which is why the test uses camp.
    scene = studio.Show("env/tuskholdGrows.scene");
    studio.Run(0.2);
    TuskholdMain& camp = *scene->Get<TuskholdMain>();
    const auto offersBoots = [&](const char* hall) {
        Thing(hall).GetObject().SetActive(true);
        camp.OnObjectClicked(Thing(hall));
        return camp.Menu().craftBootsButton->GetObject().IsActive();
    };
    // The order makes the second check stricter: the click on the other hall has to hide a button
    // that the first click has shown.
    EXPECT_TRUE(offersBoots("factory2"));
    EXPECT_FALSE(offersBoots("factory"));
}

// The video ends with what it tells: boots for the orc, an open chest for the hero. No finger on the land
// changes that.
TEST_F(Tuskhold, TheFirstVideoPlaysToItsEnd) {
    scene = studio.Show("env/tuskhold.scene");
    Find<AdCinematicBase>("script").GetObject().SetActive(true);
    // Each pass takes one second: 0.05 + 0.05 + 0.1 for the tap and 0.8 after it. Thirty of them
    // play the video for thirty seconds.
    for (int second = 0; second < 30; ++second) {
        // The hero moves during the video, so his pixel is worked out again for each tap.
        Tap(PixelOf(Find<TuskholdHero>("hero").GetObject().Position() + Vec3(0, 3, 0)));
        studio.Run(0.8);
    }
    EXPECT_LT(Distance(Find<TuskholdHero>("hero"), Thing("chest").GetObject().Position()), 10);
    EXPECT_TRUE(Thing("chest").GetObject().Get<Collider>()->IsActive());
    EXPECT_TRUE(Thing("factoryHall").IsActive());
    EXPECT_TRUE(Thing("greatHall").IsActive());
}

TEST_F(Tuskhold, TheSecondVideoEndsWithFourBusyMines) {
    scene = studio.Show("env/tuskholdGrows.scene");
    Find<AdCinematicBase>("script").GetObject().SetActive(true);
    studio.Run(25);
    const std::vector<TuskholdMiner*> miners = scene->AllBelow<TuskholdMiner>();
    // Nearness decides, not which miner was sent where: at each mine some miner has to stand
    // within two units of its point.
    for (const TuskholdMine* mine : scene->AllBelow<TuskholdMine>())
        EXPECT_TRUE(std::ranges::any_of(miners, [&](const TuskholdMiner* miner) {
            return Distance(*miner, mine->minerPoint->Position()) < 2;
        })) << mine->GetObject().Name();
    EXPECT_GT(scene->Get<TuskholdMain>()->Coins(), 1000);
}
