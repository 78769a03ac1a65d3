/*
 * Moves a camera rig over real area scenes and checks where it comes to rest. The fixture shows
 * area3, and fingers and wheel go in through Touches. A test typically opens mine sets to set the
 * pan bounds, drags, zooms or flies, lets time pass with Run, and then compares the rig's
 * position, its angle or the pixel of a known object. Screen positions count from the lower left.
 * Show replaces map, so rigs and places must be fetched again after it.
 */
#include "ProjectFolder.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Touches.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "scene/map/MineComponent.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>
#include <glm/geometric.hpp>

#include <algorithm>
#include <numeric>

namespace {
constexpr Vec2 kScreen(540, 960), kMiddle = kScreen / 2.0f;

// The main camp without its interface, and a finger.
class CameraRigOfTheCamp : public testing::Test {
protected:
    void SetUp() override { Show("area3"); }
    void Show(const std::string& area) {
        map = studio.Show("env/" + area + ".scene")->Get<MapLayout>();
        MapRenderData data;
        data.visibleMineSets = {0};
        map->Initialize(data);
        map->Rig().SetFov(map->Rig().GetMidRangeFov());
        studio.Run(0.1);
    }
    // Takes a number of sets, not an index: Open(3) passes the sets 0, 1 and 2.
    void Open(int sets) {
        std::vector<int> open(sets);
        std::iota(open.begin(), open.end(), 0);
        map->UpdateCameraPanBounds(open);
    }
    // The finger goes from the middle in four equal steps, for 200 pixels at 50, 100, 150 and 200,
    // with time between them so that the rig sees a movement and not a jump. The map follows the
    // finger, so a way to the right shows what lies farther left.
    void Drag(Vec2 way) {
        Touches& touches = studio.GetServices().Get<Touches>();
        touches.Press(0, kMiddle);
        for (int step = 1; step <= 4; ++step) {
            studio.Run(0.05);
            touches.Move(0, kMiddle + way * (static_cast<float>(step) / 4));
        }
        studio.Run(0.1);    // it halts, so that nothing glides on
        touches.Release(0, kMiddle + way);
        studio.Run(0.4);
    }
    // Positive notches narrow the view, negative ones widen it. The mouse goes to the middle
    // first, so that the zoom has a known place under the pointer.
    void TurnWheel(float notches) {
        studio.GetServices().Get<Touches>().MoveMouse(kMiddle);
        studio.GetServices().Get<Touches>().TurnWheel(notches);
        studio.Run(1);
    }
    Vec3 PlaceOf(int mine) { return map->GetMapObject({MapObjectType::Mine, mine})->GetObject().Position(); }
    Vec2 PixelOf(const Vec3& place) { return Vec2(map->Rig().GetCamera().ToScreen(place)); }

    SceneStudio studio{ProjectFolder(), IVec2(kScreen), false};
    MapLayout* map = nullptr;
};
}    // namespace

// The mist at the borders must keep nobody from what is open: it stays where the finger has brought it.
TEST_F(CameraRigOfTheCamp, LetsOneBringTheOutermostMinesBeforeOneself) {
    const struct {
        const char* area;
        int sets, mine;
    } kCases[] = {{"area3", 1, 2}, {"area3", 6, 14}, {"area3", 16, 20}, {"area3", 16, 29}, {"desert1", 1, 1}};
    for (const auto& [area, sets, mine] : kCases) {
        Show(area);
        Open(sets);
        const Vec3 place = PlaceOf(mine);
        // The remaining way is measured anew for each drag, so the drags shrink to nothing once
        // the mine has arrived. The cap of 0.4 keeps the finger on the screen: 270 + 216 = 486 of
        // 540 pixels across.
        for (int i = 0; i < 8; ++i)
            Drag(glm::clamp(kMiddle - PixelOf(place), -kScreen * 0.4f, kScreen * 0.4f));
        studio.Run(1);
        EXPECT_NEAR(PixelOf(place).x, kMiddle.x, kScreen.x * 0.3f) << "mine " << mine << " of " << area;
    }
}

// From the day on which it can be bought, in every window, also above an open panel. A window that changes
// its size sets the view where a finger would have to leave it.
TEST_F(CameraRigOfTheCamp, LetsOneBringEveryMineBeforeOneselfAtEveryZoom) {
    Engine& engine = studio.GetServices().Get<Engine>();
    const IVec2 kWindows[] = {{360, 640}, {1280, 720}, IVec2(kScreen)};
    for (const char* area : {"area1", "area3", "cliffs", "desert1", "rocks"}) {
        Show(area);
        CameraRig& rig = map->Rig();
        for (MineComponent* mine : map->Mines()) {
            const int id = mine->GetMapObjectID().id;
            rig.UpdateZoomForMines(id - 1);
            // Set() counts from 0 and Open wants a number, so a mine of set 0 needs Open(1).
            Open(mine->Set() + 1);
            for (const float fov : {16.0f, 28.0f, 49.0f})
                for (const IVec2 window : kWindows)
                    for (const bool isCovered : {false, true}) {
                        rig.SetFov(fov);
                        rig.SetLowerHalfCovered(isCovered);
                        rig.FocusImmediate(PlaceOf(id), {0.5f, isCovered ? 0.72f : 0.5f});
                        // Goes by way of another size, since the window may already have this one
                        // from the round before and the view is to be set by a change.
                        engine.Resize(window + 1);
                        engine.Resize(window);
                        const Vec2 seen = PixelOf(PlaceOf(id)) / Vec2(window);
                        EXPECT_TRUE(seen.x > 0.2f && seen.x < 0.8f && seen.y > (isCovered ? 0.57f : 0.3f) &&
                                    seen.y < 0.8f)
                            << "mine " << id << " of " << area << " at " << seen.x << ", " << seen.y << ", "
                            << fov << " degrees, " << window.x << (isCovered ? ", above a panel" : "");
                    }
        }
    }
}

// Between the strip and a wing, too, lies nothing but mist.
TEST_F(CameraRigOfTheCamp, HaltsOnOneSideOfTheMistOrOnTheOther) {
    Open(16);
    map->Rig().SetFov(16);
    for (const float x : {-50.0f, 60.0f}) {
        map->Rig().FocusImmediate({x, 0, 130});
        Drag({4, 0});
        studio.Run(1);
        EXPECT_TRUE(std::ranges::any_of(map->Mines(), [&](const MineComponent* mine) {
            const Vec2 place = PixelOf(mine->GetObject().Position());
            return place.x > 0 && place.x < kScreen.x && place.y > 0 && place.y < kScreen.y;
        })) << x;
    }
}

// A view that was right from nearby may be too far out for a wide one.
TEST_F(CameraRigOfTheCamp, GlidesBackOverTheCampWhileItIsZoomedOut) {
    Open(1);
    TurnWheel(30);
    for (int i = 0; i < 4; ++i) Drag({200, 200});
    studio.Run(1);
    // Dragging right takes the rig toward smaller x, so this is the limit for the narrow view; the
    // wide one must end at least 5 farther in.
    const float farthest = map->Rig().GetObject().Position().x;
    studio.GetServices().Get<Touches>().TurnWheel(-0.001f);    // a touchpad begins like that
    studio.Run(1. / 60);
    TurnWheel(-30);
    const Vec3 place = map->Rig().GetObject().Position();
    EXPECT_GT(place.x, farthest + 5);
    // Press and release without movement: were the view still outside its limits, this touch would
    // pull it in.
    Drag({0, 0});
    studio.Run(1);
    EXPECT_LT(glm::distance(map->Rig().GetObject().Position(), place), 0.1f) << "a touch moved it";
}

TEST_F(CameraRigOfTheCamp, KeepsInSightWhatItFlewToUntilAFingerMovesTheMap) {
    CameraRig& rig = map->Rig();
    const Vec3 mine = PlaceOf(1);
    rig.SetLowerHalfCovered(true);
    rig.Focus(mine, {0.5f, 0.72f}, 2, Ease::OutCubic, false);
    studio.Run(1);
    // In by 30 notches, then out by 10: the mine has to stay at 270 across and 0.72 * 960 = 691
    // up, each within 5 pixels.
    for (const float notches : {30.0f, -10.0f}) {
        TurnWheel(notches);
        EXPECT_NEAR(PixelOf(mine).x, kMiddle.x, 5);
        EXPECT_NEAR(PixelOf(mine).y, kScreen.y * 0.72f, 5);
    }
    Drag({60, 0});
    const float moved = PixelOf(mine).x;
    // The drag has brought the mine some 60 pixels right of the middle. If the rig still held on
    // to it, zooming would take it back to 270 and fail the check.
    TurnWheel(2);
    EXPECT_GT(PixelOf(mine).x, moved - 5);
}

TEST_F(CameraRigOfTheCamp, TakesNothingBackThatTheWheelDidAfterAPinch) {
    Touches& touches = studio.GetServices().Get<Touches>();
    // apart is the distance of each finger from the middle, so 50 puts 100 pixels between them.
    const auto press = [&](float apart) {
        touches.Press(0, kMiddle - Vec2(apart, 0));
        touches.Press(1, kMiddle + Vec2(apart, 0));
        studio.Run(0.05);
    };
    press(50);
    for (float apart = 50; apart <= 150; apart += 10) {
        touches.Move(0, kMiddle - Vec2(apart, 0));
        touches.Move(1, kMiddle + Vec2(apart, 0));
        studio.Run(0.02);
    }
    for (const int finger : {0, 1}) touches.Release(finger, touches.All()[finger].position);
    studio.Run(0.1);
    const float pinched = map->Rig().Fov();
    TurnWheel(3);
    // One notch is one degree here. The base is the angle the pinch left; going on from any
    // earlier one would miss it.
    EXPECT_NEAR(map->Rig().Fov(), pinched - 3, 0.01);
}

TEST_F(CameraRigOfTheCamp, StaysWhereItIsWhicheverOfThreeFingersIsLifted) {
    Touches& touches = studio.GetServices().Get<Touches>();
    // Each pair has its own distance and middle point. A rig that measured on from the old pair
    // after a finger is lifted would jump and zoom.
    const Vec2 kPlaces[] = {kMiddle - Vec2(150, 0), kMiddle + Vec2(0, 100), kMiddle + Vec2(150, -200)};
    for (const int lifted : {0, 1, 2}) {
        for (int finger = 0; finger < 3; ++finger) {
            touches.Press(finger, kPlaces[finger]);
            studio.Run(0.05);
        }
        const Vec3 place = map->Rig().GetObject().Position();
        const float fov = map->Rig().Fov();
        touches.Release(lifted, kPlaces[lifted]);
        studio.Run(0.2);
        EXPECT_LT(glm::distance(map->Rig().GetObject().Position(), place), 0.5f) << lifted;
        EXPECT_NEAR(map->Rig().Fov(), fov, 0.2f) << lifted;
        // Ends the two fingers still down, or the next round would press them a second time.
        touches.Cancel();
        studio.Run(1);
    }
}

// Far behind the strip lies nothing but mist, though the camp beside it reaches as far.
TEST_F(CameraRigOfTheCamp, KeepsTheFirstMinesOfAWingInItsCorner) {
    Open(6);
    for (int i = 0; i < 8; ++i) Drag({-200, -200});
    studio.Run(1);
    for (const int id : {13, 14}) {
        const Vec2 mine = PixelOf(PlaceOf(id));
        EXPECT_TRUE(mine.x > 0 && mine.x < kScreen.x && mine.y > 0 && mine.y < kScreen.y)
            << "mine " << id << " at " << mine.x << ", " << mine.y;
    }
}

TEST_F(CameraRigOfTheCamp, ComesBackFromTheMist) {
    Open(1);
    for (int i = 0; i < 4; ++i) Drag({200, 0});
    studio.Run(1);
    const Vec3 lastBuilding = map->GetMapObject({MapObjectType::Barracks})->GetObject().Position();
    EXPECT_LT(PixelOf(lastBuilding).x, kScreen.x * 0.6f);
}

TEST_F(CameraRigOfTheCamp, HasTheLimitsOfTheWindowAsItIsNow) {
    Open(6);
    const auto placeAtTheLeft = [&] {
        for (int i = 0; i < 8; ++i) Drag({200, 0});
        studio.Run(1);
        return map->Rig().GetObject().Position().x;
    };
    const float narrow = placeAtTheLeft();
    Engine& engine = studio.GetServices().Get<Engine>();
    // No drag and no Run here: the change of size alone must move the rig, as a wide window sees
    // farther to the sides.
    engine.Resize({1600, 900});
    EXPECT_GT(map->Rig().GetObject().Position().x, narrow + 10) << "beyond the land's end";
    engine.Resize(IVec2(kScreen));
    EXPECT_NEAR(placeAtTheLeft(), narrow, 1);
}

TEST_F(CameraRigOfTheCamp, MovesAtSixtyFramesASecondAndRestsAtThirtyWhateverEndsTheMove) {
    const Engine& engine = studio.GetServices().Get<Engine>();
    Touches& touches = studio.GetServices().Get<Touches>();
    // One frame as long as the engine asks for at that moment, a sixtieth while something moves
    // and a thirtieth at rest.
    const auto frame = [&] { studio.Run(1. / engine.TargetFps()); };
    map->Rig().MoveToOffset({40, 0, 0}, 10, Ease::Linear, true);
    studio.Run(0.2);
    EXPECT_EQ(engine.TargetFps(), 60);
    touches.MoveMouse(kMiddle);
    for (int frames = 1; frames <= 4; ++frames) {    // the first notch ends the flight
        for (int i = 0; i < frames; ++i) {
            touches.TurnWheel(1);
            frame();
        }
        studio.Run(1);
        EXPECT_EQ(engine.TargetFps(), 30) << "the wheel turned in " << frames << " frames";
    }

    for (const int finger : {0, 1}) touches.Press(finger, kMiddle + Vec2(100 * finger, 0));
    studio.Run(0.1);
    touches.Release(1, kMiddle + Vec2(100, 0));
    // Sixty frames make a second at 60 fps, and the remaining finger goes on by 5 pixels each
    // time, so the rate may not drop when the pinch has died away.
    for (int i = 0; i < 60; ++i) {    // until nothing is left of the pinch
        touches.Move(0, kMiddle + Vec2(0, 5 * i));
        frame();
    }
    EXPECT_EQ(engine.TargetFps(), 60) << "one finger of a pinch drags on";
    touches.Cancel();
    studio.Run(2);
    EXPECT_EQ(engine.TargetFps(), 30);
}

// There a phone has more to show above and below, not less beside.
TEST(CameraRig, SeesAsFarToTheSidesOnTallScreens) {
    // Each size gets a studio of its own. The result is two places in the world by value, under
    // the left and right edge at half height, so it outlives that studio.
    const auto sides = [](IVec2 screen) {
        SceneStudio studio(ProjectFolder(), screen, false);
        const CameraRig& rig = studio.Show("env/area3.scene")->Get<MapLayout>()->Rig();
        const Vec2 middle = Vec2(screen) / 2.0f;
        return std::pair(rig.ScreenToWorldPosition({0, middle.y}),
                         rig.ScreenToWorldPosition({2 * middle.x, middle.y}));
    };
    const auto usual = sides({540, 960});
    for (const IVec2 tall : {IVec2(540, 1170), IVec2(540, 1200)}) {
        EXPECT_LT(glm::distance(sides(tall).first, usual.first), 0.01f);
        EXPECT_LT(glm::distance(sides(tall).second, usual.second), 0.01f);
    }
}

// Else the next touch pulls the view back by a third of the screen.
TEST_F(CameraRigOfTheCamp, FliesNoFartherThanAFingerPansIt) {
    Open(1);
    CameraRig& rig = map->Rig();
    const Vec3 den = map->GetMapObject({MapObjectType::NoAds})->GetObject().Position();
    for (const bool isCovered : {true, false}) {
        rig.SetLowerHalfCovered(isCovered);
        rig.Focus(den, {0.5f, isCovered ? 0.72f : 0.5f}, 2, Ease::OutCubic, false);
        studio.Run(1);
        // What Focus reached is compared with what a finger would allow: the drag of 4 pixels
        // makes the rig apply its limits, and z may shift by no more than 3.
        const Vec3 arrived = rig.GetObject().Position();
        EXPECT_GT(PixelOf(den).y, kScreen.y * (isCovered ? 0.55f : 0.1f)) << "nobody sees it";
        Drag({0, 4});
        EXPECT_NEAR(rig.GetObject().Position().z, arrived.z, 3) << (isCovered ? "above a panel" : "alone");
    }
}
