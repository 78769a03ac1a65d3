/*
 * Checks the parts that move a scene's camera and the light that goes with it, each by its visible
 * outcome: angles, positions and the target frame rate. The first tests build small object trees
 * by hand and wire private fields by name before activation. The last loads a real scene and
 * follows where its shadow-casting light points.
 */
#include "ProjectFolder.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "scene/camera/CameraFOV.h"
#include "scene/camera/CameraRig.h"
#include "scene/camera/SceneCameraRig.h"
#include "scene/camera/SpotLightAngle.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"
#include "workbench/SceneStudio.h"

#include "TestGame.h"

#include <gtest/gtest.h>
#include <glm/gtc/quaternion.hpp>

namespace {
// As a scene file would.
template <class Owner, class T>
void SetField(Owner& owner, std::string_view name, T value) {
    *static_cast<T*>(owner.GetClass().FindField(name)->address(&owner)) = value;
}
}    // namespace

TEST(SceneCamera, KeepsTheSunOnItsWayWhileItFollowsTheZoom) {
    TestGame game;
    Scene& scene = game.Get<Scene>();
    Object& rig = scene.MakeHidden("rig");
    rig.Add<Camera>();
    VantorRenderPipelineCamera& camera = rig.Add<VantorRenderPipelineCamera>();
    Object& parent = scene.Make("sun", &rig);
    parent.SetLocalRotation(glm::angleAxis(0.5f, Vec3(1, 0, 0)));
    Light& light = parent.Add<Light>();
    SpotLightAngle& angle = rig.Add<SpotLightAngle>();
    // The cast inside trusts the deduced type, so the pointer passed must have exactly the field's
    // declared type, here VantorRenderPipelineCamera*.
    SetField(angle, "m_camera", &camera);
    SetField(angle, "m_lightParent", &parent);
    SetField(angle, "m_light", &light);
    rig.SetActive(true);

    // At 27.5 both outputs sit midway, 13 between 8 and 18 and 275 between 226 and 324, although
    // 27.5 is not midway between 10 and 50. One straight line through these points would therefore
    // fail.
    const struct { float fov, angle, z; } cases[] = {{27.5f, 13, 275}, {10, 8, 226}, {50, 18, 324}};
    for (const auto& one : cases) {
        camera.SetFieldOfView(one.fov);
        EXPECT_FLOAT_EQ(light.outerAngle, one.angle);
        EXPECT_FLOAT_EQ(parent.LocalPosition().z, one.z);
    }
    // The light's parent is a child of the rig, so turning the rig would turn it too unless the
    // frame puts its direction back.
    const Vec3 before = parent.Forward();
    rig.SetRotation(glm::angleAxis(0.3f, Vec3(1, 0, 0)));
    game.Frame();
    EXPECT_LT(glm::distance(parent.Forward(), before), 1e-5f);
}

TEST(SceneCamera, FliesInWheneverItsSceneIsShown) {
    TestGame game;
    Scene& scene = game.Get<Scene>();
    Object& start = scene.MakeHidden("start");
    start.SetPosition({0, 0, -10});
    Object& eye = scene.MakeHidden("eye");
    SceneCameraRig& rig = eye.Add<SceneCameraRig>();
    SetField(rig, "m_fromCamera", &start.Add<Camera>());
    // The second visit starts after an interrupted flight, so it must return to -10 and not go on
    // from where the first stopped.
    for (int visit = 0; visit < 2; ++visit) {
        eye.SetActive(true);
        EXPECT_EQ(eye.Position().z, -10);
        EXPECT_EQ(game.engine.TargetFps(), 60);
        game.Run(0.5);
        EXPECT_GT(eye.Position().z, -5);
        EXPECT_LT(eye.Position().z, -0.1f);
        eye.SetActive(false);    // in the middle of its flight
        EXPECT_EQ(game.engine.TargetFps(), 30);
    }
    eye.SetActive(true);
    game.Run(1.3);
    EXPECT_EQ(eye.Position(), Vec3(0));
    EXPECT_EQ(game.engine.TargetFps(), 30);
}

TEST(SceneCamera, WidensOnTallPhones) {
    EXPECT_NEAR(CameraFOV::FieldOfView(1920 / 1080.f, 20), 24, 0.02);
    EXPECT_EQ(CameraFOV::FieldOfView(2400 / 1080.f, 20), 29);
    EXPECT_EQ(CameraFOV::FieldOfView(2048 / 1440.f, 20), 20);
}

TEST(SceneCamera, HasShadowsWhereverItLooks) {
    SceneStudio studio(ProjectFolder(), {270, 480}, false);
    Object* camp = studio.Show("env/area3.scene");
    ASSERT_TRUE(camp);
    CameraRig& rig = *camp->GetBelow<CameraRig>();
    const Light* sun = nullptr;
    for (const Light* light : camp->AllBelow<Light>())
        if (light->castsShadows) sun = light;
    ASSERT_TRUE(sun);
    const Vec3 place = sun->GetObject().Position(), home = rig.GetObject().Position();
    const auto middleOfTheMap = [&](const Vec3& eye) {
        rig.JumpTo(eye);
        studio.Run(0.04);
        // The ray meets the ground where its height is zero: from height 100 with a forward y of
        // -0.5 it travels 200. This needs a light that is not level.
        return Ray{place, sun->GetObject().Forward()}.At(-place.y / sun->GetObject().Forward().y);
    };
    const Vec3 before = middleOfTheMap(home);
    // A short move must leave the aim exactly as it was, while the long one below must bring it
    // along.
    EXPECT_EQ(middleOfTheMap(home + Vec3(10, 0, 10)), before) << "the map is kept";
    const Vec3 far(40, 130, 60);
    EXPECT_LT(glm::distance(middleOfTheMap(far), far + rig.GetObject().Forward() * 216.0f), 5);
    EXPECT_EQ(sun->GetObject().Position(), place) << "or all shadows would move";
}
