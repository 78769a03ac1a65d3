/*
 * Checks what the engine draws and picks, by showing scenes in a SceneStudio and looking at its
 * shots, its counts or the camera's answers. A studio shows a scene, runs it for some seconds and
 * then gives a picture of the result. Statics().Touch() gives up what was kept of earlier frames,
 * so that the next Run draws the scene in full; the picture tests rely on that order. The last two
 * tests take no shots: one compares screen places and hits, the other the log lines about broken
 * files.
 */
#include "ProjectFolder.h"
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

#include <algorithm>
#include <fstream>
#include <functional>

namespace fs = std::filesystem;

namespace {
constexpr double kFrame = 1 / 30.;

TEST(SceneDrawing, TheGreenCampLooksAsItShould) {
    SceneStudio studio(ProjectFolder(), {180, 320});
    ASSERT_TRUE(studio.IsReady());
    ASSERT_TRUE(studio.Show("env/greenCamp.scene"));
    studio.Run(0.5);
    studio.GetServices().Get<RenderWorld>().Statics().Touch();    // no kept picture, whose edges are smooth
    studio.Run(kFrame);
    const Picture now = studio.Shot();
    const std::string path = ProjectFolder() / "tests/pictures/greenCamp.png";
    const Picture wanted = ReadPicture(path).value_or(Picture());
    // The text after the check is put together only when it fails. The comma then first writes the
    // new picture into the temporary folder, and what is printed is a ready cp command that makes
    // it the wanted one.
    EXPECT_LT(PictureDifference(now, wanted), 3)
        << "if it is meant to look like this: "
        << (WritePicture(now, testing::TempDir() + "greenCamp.png"), "cp ") << testing::TempDir()
        << "greenCamp.png " << path;
}

// Of all pixels, those that show what the other picture has neither there nor next to it: smooth edges don't
// count.
double ShareOfStrangers(const Picture& picture, const Picture& other) {
    constexpr int kTolerance = 12;
    int strangers = 0;
    // The outermost pixels are left out because their neighbours would lie outside the picture;
    // the share is still taken of all pixels.
    for (int y = 1; y + 1 < picture.height; ++y)
        for (int x = 1; x + 1 < picture.width; ++x)
            for (int channel = 0; channel < 3; ++channel) {
                int low = 255, high = 0;
                // Counts through the 3 by 3 pixels around (x, y): 0 is the offset (-1, -1), 5 is
                // (1, 0) and 8 is (1, 1).
                for (int near = 0; near < 9; ++near) {
                    const int there = other.At(x + near % 3 - 1, y + near / 3 - 1)[channel];
                    low = std::min(low, there), high = std::max(high, there);
                }
                const int here = picture.At(x, y)[channel];
                // With neighbours from 100 to 140 in this channel, anything from 88 to 152 passes.
                // One channel outside is enough, and the pixel counts once.
                if (here >= low - kTolerance && here <= high + kTolerance) continue;
                ++strangers;
                break;
            }
    return static_cast<double>(strangers) / (picture.width * picture.height);
}

// While the view rests, what moves is drawn over a kept picture and a kept shadow map.
TEST(SceneDrawing, AKeptPictureIsNotToldFromOneThatIsDrawnAnew) {
    SceneStudio studio(ProjectFolder(), {270, 480});
    ASSERT_TRUE(studio.IsReady());
    Object* scene = studio.Show("env/greenCamp.scene");
    ASSERT_TRUE(scene);
    FrameTime& time = studio.GetServices().Get<FrameTime>();
    Camera& camera = *studio.GetServices().Get<RenderWorld>().MainCamera();
    const std::span<Object* const> things = scene->Children();
    Object& building = **std::find_if(things.begin(), things.end(),
                                      [](const Object* thing) { return thing->Name() == "building"; });
    const auto triangles = [&] { return studio.GetServices().Get<Device>().LastFrame().triangles; };
    studio.Run(kFrame);
    // Taken from the first frame, before anything was kept, as the measure of a full drawing.
    const int64_t allTriangles = triangles();
    const Picture start = studio.Shot();

    struct Case {
        const char* name;
        std::function<void()> change, changeAgain = [] {};    // the second before each frame
    };
    // The cases build on each other: the crop stays while the building rises, by 20 times 0.1, and
    // ends with the other view, whose angle of 20 stays for the last case.
    const Case cases[] = {
        {"orcs have moved", [] {}},
        {"cropped by a panel",
         [&] {
             camera.CropTo(Rect{0, 0.4f, 1, 0.6f});
         }},
        {"a building rises", [] {}, [&] { building.SetPosition(building.Position() + Vec3(0, 0.1f, 0)); }},
        {"another view",
         [&] {
             camera.CropTo(Rect{0, 0, 1, 1}), camera.fieldOfView = 20;
         }},
        {"another grade", [&] { camera.grade.gain = Vec4(0.5f); }},
    };
    for (const Case& one : cases) {
        one.change();
        time.SetScale(1);
        for (int i = 0; i < 20; ++i) {
            one.changeAgain();
            studio.Run(kFrame);
        }
        // Time stops here so that the kept picture and the one drawn anew show the same moment.
        time.SetScale(0);
        studio.Run(kFrame);
        // Fewer than two thirds of the triangles means that much of the scene came from the kept
        // picture; after Touch the count has to be above that again.
        EXPECT_LT(triangles(), allTriangles * 2 / 3) << one.name;
        const Picture kept = studio.Shot();
        // Makes sure that the case changed the picture at all; otherwise the comparison below
        // would prove little.
        EXPECT_GT(PictureDifference(kept, start), 0.01) << one.name;
        studio.GetServices().Get<RenderWorld>().Statics().Touch();
        studio.Run(kFrame);
        EXPECT_GT(triangles(), allTriangles * 2 / 3) << one.name;
        EXPECT_LT(ShareOfStrangers(kept, studio.Shot()), 0.004) << one.name;
    }
}

TEST(SceneDrawing, ACroppedCameraShowsAndPicksEverythingWhereItWas) {
    SceneStudio studio(ProjectFolder(), {540, 960}, false);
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
    // A corner of the 4 by 6 by 4 box is the root of 17, about 4.12, away from its centre, so a
    // hit on the surface lies within 4.2.
    EXPECT_LT(glm::distance(hits[0].point, mine.Position()), 4.2f);

    camera.CropTo({0, 0, 1, 0.3f});
    EXPECT_TRUE(pointer.HitAll(Vec2(whole)).empty()) << "outside its viewport a camera picks nothing";
    // Back to the full view first, so that the empty list below comes from the disabled collider
    // and not from the crop.
    camera.CropTo({0, 0, 1, 1});
    collider.SetEnabled(false);
    EXPECT_TRUE(pointer.HitAll(Vec2(whole)).empty());
}

TEST(SceneDrawing, BrokenFilesAreOneLineEachAndTheRestStands) {
    const fs::path game = fs::path(testing::TempDir()) / ("scenes" + std::to_string(getpid()));
    const fs::path assets = game / "assets";
    fs::create_directories(assets / "models");
    fs::create_directories(assets / "env");
    fs::copy(ProjectFolder() / "assets/models/orcs/miner.glb", assets / "models/miner.glb");
    fs::copy(ProjectFolder() / "assets/models/orcs/miner.glb", assets / "models/cut.glb");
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
    // The cut model makes two lines, one for the file and one for the place in the scene that asks
    // for it; the missing hat and the position with two numbers make one each. The count has to
    // stop the test if it is wrong, as the lines are indexed below.
    ASSERT_EQ(lines.size(), 4u) << testing::PrintToString(lines);
    EXPECT_NE(lines[0].find("models/cut.glb"), std::string::npos) << lines[0];
    EXPECT_NE(lines[1].find("env/test.scene:4"), std::string::npos) << lines[1];
    EXPECT_NE(lines[2].find("env/test.scene:5"), std::string::npos) << lines[2];
    EXPECT_NE(lines[3].find("env/test.scene:6"), std::string::npos) << lines[3];
    fs::remove_all(game);
}
}    // namespace
