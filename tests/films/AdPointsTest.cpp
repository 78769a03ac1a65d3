/*
 * Tests how a mesh becomes a cloud of points and how large a point is drawn. The first test feeds
 * small meshes to GetPoints and checks count, place, direction and light; the second draws a
 * single point and measures it in the picture.
 */
#include "ProjectFolder.h"
#include "core/Random.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/RenderContext.h"
#include "engine/scene/Scene.h"
#include "films/points/MeshToPointCloud.h"
#include "workbench/SceneStudio.h"

#include <gmock/gmock.h>

namespace {
Vertex At(float x, float y, float z) {
    Vertex vertex;
    vertex.position = {x, y, z};
    return vertex;
}
}    // namespace

TEST(AdPoints, AreFewerThanCornersAndKnowTheirLight) {
    Random random(1);
    Mesh mesh;
    // The last two corners are only 0.005 apart, near enough to become one point.
    mesh.vertices = {At(0, 0, 0), At(5, 0, 0), At(5.005f, 0, 0)};
    PointSet points = MeshToPointCloud{.mesh = "", .scale = 2}.GetPoints(mesh, random);
    ASSERT_EQ(points.size(), 2u) << "of two neighbours the later one stays";
    // The later corner, scaled: 5.005 * 2 = 10.01. The earlier one would have given 10.
    EXPECT_FLOAT_EQ(points[1].position.x, 10.01f);

    // The first sees one ball to its right: a tenth less from there, and its light comes from the left.
    EXPECT_LT(points[0].Normal().x, 0);
    EXPECT_GT(points[0].Normal().y, 0.9f);
    EXPECT_NEAR(points[0].color[3] / 65535.0, 0.98, 0.001);

    // Without neighbours nothing takes light away, so the light value stays at its full 65535.
    mesh.vertices = {At(3, 3, 3)};
    points = MeshToPointCloud().GetPoints(mesh, random);
    EXPECT_EQ(points[0].Normal(), Vec3(0, 1, 0)) << "all alone: from above";
    EXPECT_EQ(points[0].color[3], 65535);

    mesh.vertices.clear();
    for (int i = 0; i < 300; ++i) mesh.vertices.push_back(At(static_cast<float>(i), 0, 0));
    // With a threshold of 0 and corners 1 apart none is dropped for nearness, so the limit alone
    // brings 300 down to 200.
    const MeshToPointCloud few{.mesh = "", .limitVertexCount = 200, .distanceThreshold = 0};
    EXPECT_EQ(few.GetPoints(mesh, random).size(), 200u);
}

TEST(AdPoints, AreDrawnAtTheirSize) {
    constexpr int kSize = 200;
    SceneStudio studio(ProjectFolder(), {kSize, kSize});
    if (!studio.IsReady()) GTEST_SKIP() << "Nothing can be drawn here";
    studio.GetServices().Get<RenderContext>().environment.ambientSky = Vec3(1);
    Scene& scene = studio.GetServices().Get<Scene>();
    Camera& camera = scene.Make("eye").Add<Camera>();
    // At 90 degrees the picture shows a height of twice the distance, which keeps the sum below
    // simple.
    camera.fieldOfView = 90;
    camera.clear = Camera::Clear::Color;
    studio.GetServices().Get<Models>().Put(MeshToPointCloud::MakeModel("one", {At(0, 0, 0)}));
    Object& object = scene.Make("point");
    object.Add<MeshRenderer>().SetModel("one");

    // The longest way across what differs from the background.
    const auto across = [&](float away) {
        object.SetPosition({0, 0, away});
        studio.Run(0.04);
        const Picture shot = studio.Shot();
        float most = 0;
        std::vector<Vec2> seen;
        // Any pixel that is not fully black counts as the point, so the background has to be
        // black.
        for (int y = 0; y < kSize; ++y)
            for (int x = 0; x < kSize; ++x)
                if (shot.At(x, y)[0] + shot.At(x, y)[1] + shot.At(x, y)[2] > 0) seen.emplace_back(x, y);
        // Compares each pair of pixels, so the shape needs no known centre or direction.
        for (const Vec2& a : seen)
            for (const Vec2& b : seen) most = std::max(most, glm::distance(a, b));
        return most;
    };
    // Read from the material, so that the test holds when the size there is changed.
    const float size =
        studio.GetServices().Get<Materials>().Get("points").values.Find("_PointSize")->numbers[0];
    // In a picture of 200, a size s covers s / 4 * 200 = 50 s pixels at distance 2 and 25 s at
    // distance 4: twice as far is half as wide. Four pixels are allowed for rough edges.
    for (const float away : {2.0f, 4.0f}) EXPECT_NEAR(across(away), size / (2 * away) * kSize, 4) << away;
}
