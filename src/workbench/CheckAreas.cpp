/*
 * Measures a built scene and collects what is wrong with it as sentences in a set, so the same
 * fault found twice is kept once. CheckArea first tests the porters' ways, then boils the standing
 * scenery down to one point per triangle. These points serve both budgets: their number is the
 * total, and the camera is set over every mine in turn to find the view that holds the most. A
 * scene without a layout or mines returns a cost of zero and no faults.
 */
#include "workbench/CheckAreas.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "scene/map/MineComponent.h"
#include "scene/map/WalkingGround.h"

#include <fmt/core.h>
#include <glm/geometric.hpp>

#include <algorithm>

namespace {
constexpr int kMostTriangles = 50'000, kMostInView = 13'000;
constexpr float kUsualView = 36;     // degrees
constexpr float kHighest = 6.05f;    // what can rise out of the ground
constexpr float kElbowRoom = 2;      // between porters who unload

// Called once per mine with the same list, so each storage is compared with those of the mines
// before it. The fault carries the name of the later mine of a pair.
void CheckWay(MineComponent& mine, const WalkingGround& ground, std::vector<Vec3>& taken,
              std::set<std::string>& faults) {
    const Vec3 storage = FindByFields(mine, "m_storagePoint")->Position();
    const Vec3 from = FindByFields(mine, "m_minePoint")->Position();
    const auto fault = [&](std::string_view text) {
        faults.insert(fmt::format("{}: {}", mine.GetObject().Name(), text));
    };
    // A way needs at least a start and an end; fewer points count as no way.
    if (ground.FindWay(from, storage).size() < 2) fault("its porter can't reach the storage");
    for (const Vec3& other : taken)
        if (glm::distance(other, storage) < kElbowRoom) fault("its porter unloads where another one stands");
    taken.push_back(storage);
}

// The middle of every triangle that stands still once everything is built.
std::vector<Vec3> StillTriangles(Object& scene, std::set<std::string>& faults) {
    std::vector<Vec3> middles;
    Models& models = scene.GetScene().GetServices().Get<Models>();
    for (const MeshRenderer* shown : scene.AllBelow<MeshRenderer>(true)) {
        const std::string& name = shown->model;
        const bool isSite = name.ends_with("#site") || name.ends_with("Site");
        const bool isMark = name.find("/marks.") != name.npos || name.find("/fog.") != name.npos;
        // Only the models of the camp count, and of these neither the sites nor the marks and the
        // fog.
        if (isSite || isMark || !name.starts_with("camp/")) continue;
        const size_t hash = name.find('#');
        const std::shared_ptr<Model> model = models.Get(name.substr(0, hash));
        if (!model) continue;
        // What follows the '#' picks one node of the model. A negative index takes every node that
        // has a mesh.
        const int only = hash == std::string::npos ? -1 : model->FindNode(name.substr(hash + 1));
        for (int i = 0; i < static_cast<int>(model->nodes.size()); ++i) {
            const Mesh* mesh = model->nodes[i].mesh;
            if (!mesh || (only >= 0 && i != only)) continue;
            if (name.ends_with("#built") && mesh->bounds.max.y > kHighest)
                faults.insert(fmt::format("{} is {:.2f} high: it would stick out of the ground", name,
                                          mesh->bounds.max.y));
            // A node picked by name stands where its object stands, so its rest place in the model
            // is left out. In a whole model each node needs that place to get to its spot.
            const Mat4 place =
                shown->GetObject().LocalToWorld() * (only >= 0 ? Mat4(1) : model->RestPlace(i));
            // Three indices make a triangle. Testing corner + 2 keeps an incomplete last triple
            // from reading past the end.
            for (size_t corner = 0; corner + 2 < mesh->indices.size(); corner += 3) {
                Vec3 sum(0);
                for (size_t k = 0; k < 3; ++k) sum += mesh->vertices[mesh->indices[corner + k]].position;
                middles.emplace_back(place * Vec4(sum / 3.0f, 1));
            }
        }
    }
    return middles;
}

// A triangle counts by its middle alone, so a large one that only reaches into the picture is left
// out. Hidden ones count too, as nothing tests depth or what stands in front.
int CountInView(const std::vector<Vec3>& middles, const CameraView& view) {
    const Mat4 toScreen = view.ViewProjection();
    return static_cast<int>(std::ranges::count_if(middles, [&](const Vec3& middle) {
        const Vec4 clip = toScreen * Vec4(middle, 1);
        // Comparing with w saves the division: x = 3 with w = 4 is inside, x = 5 is not. Points
        // behind the camera have a w below 0 and must go first.
        return clip.w > 0 && std::abs(clip.x) <= clip.w && std::abs(clip.y) <= clip.w;
    }));
}
}    // namespace

AreaCost CheckArea(Object& scene, std::set<std::string>& faults) {
    const MapLayout* layout = scene.Get<MapLayout>();
    if (!layout || layout->Mines().empty()) return {};
    std::vector<Vec3> unloading;
    if (const WalkingGround* ground = scene.GetBelow<WalkingGround>())
        for (MineComponent* mine : layout->Mines()) CheckWay(*mine, *ground, unloading, faults);

    const std::vector<Vec3> middles = StillTriangles(scene, faults);
    AreaCost cost{.triangles = static_cast<int>(middles.size())};
    CameraView view = layout->Rig().GetCamera().View();
    view.fieldOfView = kUsualView;
    // What it looks at.
    const Vec3 home = view.position - view.Forward() * (view.position.y / view.Forward().y);
    // Home is where the middle of the picture meets height 0. From 10 up with a forward y of -0.5
    // the factor is -20, which leads 20 units forward along the view. The camera must therefore
    // not look level.
    for (const MineComponent* mine : layout->Mines()) {
        CameraView there = view;
        // Shifting by the way from home to the mine brings the mine to the middle without turning
        // the camera.
        there.position += mine->GetObject().Position() - home;
        cost.fullestView = std::max(cost.fullestView, CountInView(middles, there));
    }
    cost.fullestView = std::max(cost.fullestView, CountInView(middles, view));
    if (cost.triangles > kMostTriangles)
        faults.insert(fmt::format("{} triangles stand still, more than {}", cost.triangles, kMostTriangles));
    if (cost.fullestView > kMostInView)
        faults.insert(
            fmt::format("a view holds {} still triangles, more than {}", cost.fullestView, kMostInView));
    return cost;
}
