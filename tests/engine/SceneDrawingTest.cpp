#include "engine/anim/Figure.h"
#include "engine/base/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/StaticGeometry.h"
#include "engine/input/Collider.h"
#include "engine/scene/Scene.h"
#include "workbench/SceneStudio.h"

#include <gtest/gtest.h>
#include <glm/gtc/quaternion.hpp>

#include <fstream>

namespace fs = std::filesystem;

namespace {
constexpr double kFrame = 1 / 30.;

TEST(SceneDrawing, TheGreenCampLooksAsItShould) {
    SceneStudio studio(PROJECT_FOLDER, {180, 320});
    ASSERT_TRUE(studio.IsReady());
    ASSERT_TRUE(studio.Show("env/greenCamp.scene"));
    studio.Run(0.5);
    const Picture now = studio.Shot();
    const std::string path = PROJECT_FOLDER "/tests/pictures/greenCamp.png";
    const Picture wanted = ReadPicture(path).value_or(Picture());
    EXPECT_LT(PictureDifference(now, wanted), 3)
        << "if it is meant to look like this: "
        << (WritePicture(now, testing::TempDir() + "greenCamp.png"), "cp ") << testing::TempDir()
        << "greenCamp.png " << path;

    // What moves is drawn over a kept shadow map: that must not be told from one that is drawn anew.
    studio.Run(0.2);
    studio.GetServices().Get<FrameTime>().SetScale(0);
    studio.Run(3 * kFrame);
    const Picture kept = studio.Shot();
    EXPECT_GT(PictureDifference(kept, now), 0.01) << "orcs move";
    studio.GetServices().Get<RenderWorld>().Statics().Touch();
    studio.Run(kFrame);
    EXPECT_LT(PictureDifference(studio.Shot(), kept), 0.001);
}

TEST(SceneDrawing, ACroppedCameraShowsAndPicksEverythingWhereItWas) {
    SceneStudio studio(PROJECT_FOLDER, {540, 960}, false);
    Object* stage = studio.Show("prefab/greenLight.scene");
    ASSERT_TRUE(stage);
    Object& mine = stage->GetScene().MakeHidden("mine", stage);
    mine.SetPosition({6, 1, 30});
    mine.SetRotation(glm::angleAxis(0.5f, Vec3(0, 1, 0)));
    Collider& collider = mine.Add<Collider>();
    collider.size = {4, 6, 4};
    mine.SetActive(true);
    Camera& camera = *stage->GetBelow<Camera>();
    camera.GetObject().SetPosition({0, 10, -10});
    camera.GetObject().SetRotation(glm::angleAxis(0.2f, Vec3(1, 0, 0)));
    camera.fieldOfView = 40;

    const Vec3 whole = camera.ToScreen(mine.Position());
    camera.CropTo({0, 0.4f, 1, 0.6f});    // a panel covers the lower part
    const Vec3 cropped = camera.ToScreen(mine.Position());
    EXPECT_NEAR(cropped.x, whole.x, 0.01f);
    EXPECT_NEAR(cropped.y, whole.y, 0.01f);

    const PointerEvents& pointer = studio.GetServices().Get<PointerEvents>();
    const std::vector<PointerHit> hits = pointer.HitAll(Vec2(whole));
    ASSERT_EQ(hits.size(), 1u);
    EXPECT_EQ(hits[0].object, &mine);
    EXPECT_LT(glm::distance(hits[0].point, mine.Position()), 4.2f);

    camera.CropTo({0, 0, 1, 0.3f});
    EXPECT_TRUE(pointer.HitAll(Vec2(whole)).empty()) << "outside its viewport a camera picks nothing";
    camera.CropTo({0, 0, 1, 1});
    collider.SetEnabled(false);
    EXPECT_TRUE(pointer.HitAll(Vec2(whole)).empty());
}

TEST(SceneDrawing, BrokenFilesAreOneLineEachAndTheRestStands) {
    const fs::path game = fs::path(testing::TempDir()) / ("scenes" + std::to_string(getpid()));
    const fs::path assets = game / "assets";
    fs::create_directories(assets / "models");
    fs::create_directories(assets / "env");
    fs::copy(PROJECT_FOLDER "/assets/models/orcs/miner.glb", assets / "models/miner.glb");
    fs::copy(PROJECT_FOLDER "/assets/models/orcs/miner.glb", assets / "models/cut.glb");
    fs::resize_file(assets / "models/cut.glb", 20000);
    std::ofstream(assets / "env/test.scene") << R"({
        "id": "test", "kids": [
            {"id": "eye", "camera": {}},
            {"id": "cut", "model": "cut.glb"},
            {"id": "lost", "model": "miner.glb#hat"},
            {"id": "whole", "model": "miner.glb", "at": [1, 2]}
        ]})";

    std::vector<std::string> lines;
    SceneStudio studio(game, {90, 160}, false);
    const Log::Capture log(
        [&](LogLevel, std::string_view line) {    // the folder has no shaders either: never mind
            if (line.find("models/") != line.npos || line.find("env/") != line.npos) lines.emplace_back(line);
        },
        true);
    Object* scene = studio.Show("env/test.scene");
    ASSERT_TRUE(scene);
    studio.Run(2 * kFrame);
    EXPECT_TRUE(scene->GetBelow<Figure>()->GetModel()) << "the whole one is there";
    ASSERT_EQ(lines.size(), 4u) << testing::PrintToString(lines);
    EXPECT_NE(lines[0].find("models/cut.glb"), std::string::npos) << lines[0];
    EXPECT_NE(lines[1].find("env/test.scene:4"), std::string::npos) << lines[1];
    EXPECT_NE(lines[2].find("env/test.scene:5"), std::string::npos) << lines[2];
    EXPECT_NE(lines[3].find("env/test.scene:6"), std::string::npos) << lines[3];
    fs::remove_all(game);
}
}    // namespace
