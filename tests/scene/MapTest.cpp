/*
 * Shows map scenes in a SceneStudio and checks what a player would see of them: mist over closed
 * mine sets, the size of numbers and prices at different zooms, the timing of an orb and of an
 * effect, and the faults that CheckArea finds in each listed area. Sizes are measured through the
 * camera and timings after runs of fixed length; the mist is judged by pixels, so that test skips
 * itself where nothing can be drawn.
 */
#include "ProjectFolder.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Collider.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/HomeVfxComponent.h"
#include "scene/map/MapLayout.h"
#include "scene/map/MineComponent.h"
#include "scene/map/MinePriceComponent.h"
#include "scene/map/OreOrbComponent.h"
#include "scene/map/PointBurst.h"
#include "workbench/CheckAreas.h"
#include "workbench/SceneStudio.h"

#include <gmock/gmock.h>

namespace {
// Every mine gets its data, though only set 0 is visible, and none can be bought.
MapRenderData OnlyTheFirstMineSet(const MapLayout& map) {
    MapRenderData data;
    data.visibleMineSets = {0};
    for (const MineComponent* mine : map.Mines()) {
        auto one = std::make_shared<MapMineRenderData>();
        one->id = mine->GetMapObjectID();
        one->purchaseAvailable = [] { return false; };
        data.mapObjects.push_back(one);
    }
    return data;
}
}    // namespace

TEST(Map, HidesInMistWhatIsNotOpenYet) {
    SceneStudio studio(ProjectFolder(), {270, 480});
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    // Taken before and after the camp, to see that its mist does not stay on in another scene. The
    // second call comes last, as it puts the altar on the stage instead of the camp.
    const auto altar = [&] {
        studio.Show("env/relicScene.scene");
        studio.Run(0.1);
        return studio.Shot();
    };
    const Picture altarBefore = altar();

    Object* scene = studio.Show("env/area1.scene");
    ASSERT_TRUE(scene);
    MapLayout& map = *scene->Get<MapLayout>();
    map.Initialize(OnlyTheFirstMineSet(map));
    map.Rig().SetFov(36);
    // How much redder than blue something is: sandy ways are, mist is not, and water still less.
    const auto warmth = [&](const Vec3& place) {
        studio.Run(0.1);
        const Picture shot = studio.Shot();
        const Vec3 pixel = map.Rig().GetCamera().ToScreen(place);
        // ToScreen counts rows from below, the picture from the top: of 480 rows, y = 100 is row
        // 379.
        const uint8_t* color =
            shot.At(static_cast<int>(pixel.x), shot.height - 1 - static_cast<int>(pixel.y));
        return color[0] - color[2];
    };
    const Vec3 wayToTheFarMine{4, 0, 70}, wayNearTheStorage{14, 0, -10};
    EXPECT_LT(warmth(wayToTheFarMine), 50);
    EXPECT_GT(warmth(wayNearTheStorage), 60);
    EXPECT_LT(warmth({-30, -2.6f, -74}), -60) << "the lake is always clear";
    map.UnlockMineSet(2);
    EXPECT_GT(warmth(wayToTheFarMine), 60);

    EXPECT_LT(PictureDifference(altar(), altarBefore), 0.5) << "other screens have no mist";
}

// Whoever has come near wants to see the camp behind them.
TEST(Map, WritesNumbersAndPricesNoLargerFromNearby) {
    SceneStudio studio(ProjectFolder(), {540, 960}, false);
    Object* scene = studio.Show("env/area1.scene");
    MapLayout& map = *scene->Get<MapLayout>();
    MapRenderData data = OnlyTheFirstMineSet(map);
    data.pointBurstPoolSize = 1;
    map.Initialize(data);
    const auto unitsInPixels = [&](float fov) {    // of a number, of a price
        map.Rig().SetFov(fov);
        map.SpawnPointBurst({MapObjectType::Mine, 1}, std::make_shared<PointBurstRenderData>());
        studio.Run(0.1);
        std::vector<float> sizes;
        for (const Component* written : std::initializer_list<const Component*>{
                 scene->GetBelow<PointBurst>(), scene->GetBelow<MinePriceComponent>()}) {
            const Object& sheet = written->GetObject().GetBelow<CanvasGroup>()->GetObject();
            // The first column is the sheet's own x axis in the world, so its length is the scale
            // of one unit, which PixelsOf then turns into pixels at the sheet's place.
            const float size = glm::length(Vec3(sheet.LocalToWorld()[0]));
            sizes.push_back(map.Rig().GetCamera().View().PixelsOf(size, sheet.Position()));
        }
        return sizes;
    };
    const float usual = map.Rig().GetMidRangeFov();
    const std::vector<float> there = unitsInPixels(usual), nearby = unitsInPixels(16),
                             farther = unitsInPixels(usual + 4);
    for (const int i : {0, 1}) {
        // From the middle zoom inward the size on the screen holds within 5 percent; only outward,
        // here by 4 degrees, must it shrink.
        EXPECT_NEAR(nearby[i], there[i], there[i] * 0.05f) << i;
        EXPECT_LT(farther[i], there[i] * 0.95f) << i;
    }
}

TEST(Map, LetsTheOreOrbBeTakenOnce) {
    SceneStudio studio(ProjectFolder(), {270, 480}, false);
    Object* scene = studio.Show("prefab/oreOrb.scene");
    ASSERT_TRUE(scene);
    OreOrbComponent& orb = *scene->Get<OreOrbComponent>();
    Collider& taps = *scene->Get<Collider>();
    orb.Initialize();
    orb.Hide();

    orb.Show({1, 2, 3}, true);
    EXPECT_EQ(scene->Position(), Vec3(0)) << "at once means where it stands";
    orb.Hide();
    orb.Show({1, 2, 3}, false);
    EXPECT_EQ(scene->Position(), Vec3(1, 2, 3));
    studio.Run(0.6);
    EXPECT_TRUE(taps.IsEnabled());

    orb.PickUpOrb();
    // At once, before any frame, or a second tap could take the orb again while it fades.
    EXPECT_FALSE(taps.IsEnabled());
    studio.Run(0.8);
    EXPECT_TRUE(scene->IsActive()) << "it fades";
    studio.Run(0.6);
    EXPECT_FALSE(scene->IsActive());
}

TEST(Map, KeepsAnEffectUntilItsLastSparksAreGone) {
    SceneStudio studio(ProjectFolder(), {270, 480}, false);
    Object* scene = studio.Show("prefab/boostFXMine.scene");
    ASSERT_TRUE(scene);
    HomeVfxComponent& effect = *scene->Get<HomeVfxComponent>();
    int ended = 0;
    effect.Play();
    studio.Run(0.5);
    effect.Stop([&] { ++ended; });
    studio.Run(1.8);
    // Sparks outlast Stop: the callback falls between 1.8 and 2.2 seconds after it.
    EXPECT_EQ(ended, 0);
    studio.Run(0.4);
    EXPECT_EQ(ended, 1);
    scene->SetActive(false);
    effect.Stop([&] { ++ended; });
    EXPECT_EQ(ended, 2) << "nobody sees it: at once";
}

// Ways, heights and budgets, of what art and tables have made of every area.
TEST(Map, HasSoundAreas) {
    SceneStudio studio(ProjectFolder(), {1080, 1920}, false);
    for (const char* area : {"area1", "area3", "desert1", "rocks", "cliffs"}) {
        Object* scene = studio.Show("env/" + std::string(area) + ".scene");
        ASSERT_TRUE(scene);
        std::set<std::string> faults;
        // An empty scene would have no faults either, so the number of triangles shows that there
        // was something to check.
        EXPECT_GT(CheckArea(*scene, faults).triangles, 5000) << area;
        EXPECT_THAT(faults, testing::IsEmpty()) << area;
    }
}
