/*
 * Turns one mesh into a set of points as the scene starts, stores the result as a single model and
 * shows it 24 times. Start converts the mesh, keeps the points for Points(), recolours a copy if
 * asked and hands that copy to the model store. Only then does it call Plant for each tree,
 * because each refers to the model by name. The trees hang below one common object, which is null
 * until Start makes it.
 */
#include "core/Random.h"
#include "engine/base/Log.h"
#include "engine/gfx/Material.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"
#include "films/points/MeshToPointCloud.h"

#include <cmath>

// Makes a tree of leaves a cloud of points when its scene starts, and a wood of 24 such clouds.
class PointCloudLoader : public Component {
public:
    std::string mesh, barkMesh;    // "ads/tree.glb#leaves"
    MaterialName material, barkMaterial;
    float scale = 1;
    bool useColors = true;    // the baked light; else all are lit like the default colour
    Color defaultColor{1, 1, 1, 1};
    bool barkEnabled = true;
    int limitVertexCount = 12000;
    float occlusionPointSize = 0.5f;
    float distanceThreshold = 0.01f;

    const PointSet& Points() const { return m_points; }
    Object* PointCloud() const { return m_pointCloud; }    // above all trees

protected:
    void Start() override;

private:
    void Plant(const Vec3& place);

    PointSet m_points;
    Object* m_pointCloud = nullptr;
    Injected<Models> m_models;
    Injected<Random> m_random;

    HAS_FIELDS(PointCloudLoader);
};

FIELDS(PointCloudLoader, Component, required(mesh), required(material), optional(barkMesh),
       optional(barkMaterial), optional(scale), optional(useColors), optional(defaultColor),
       optional(barkEnabled), optional(limitVertexCount), optional(occlusionPointSize),
       optional(distanceThreshold))

namespace {
constexpr const char* kFile = "pcloud.obj";
constexpr int kReach = 70, kTreesInQuarter = 6;
}    // namespace

void PointCloudLoader::Start() {
    m_points =
        MeshToPointCloud{mesh, scale, limitVertexCount, distanceThreshold, occlusionPointSize}.GetPoints(
            *m_models, *m_random);
    LogInfo(this, "Tree vertex count: {}", m_points.size());
    // The default colour goes into this copy only, so Points() keeps what the conversion gave.
    PointSet shown = m_points;
    for (Vertex& point : shown) {
        if (useColors) break;
        // The colour travels in the normal and its alpha in the fourth channel as 16 bits: 1
        // becomes 65535, so alpha must stay within 0 to 1.
        point.SetNormal({defaultColor.r, defaultColor.g, defaultColor.b});
        point.color[3] = static_cast<uint16_t>(std::lround(defaultColor.a * 65535));
    }
    m_models->Put(MeshToPointCloud::MakeModel(kFile, std::move(shown)));

    m_pointCloud = &GetScene().Make(kFile, &GetObject());
    // Each corner is the low end of a 70 by 70 square. The four squares meet at the origin, and
    // six trees in each keep the wood from crowding to one side.
    for (const IVec2 corner : {IVec2(-kReach, -kReach), {0, -kReach}, {-kReach, 0}, {0, 0}})
        for (int tree = 0; tree < kTreesInQuarter; ++tree) {
            const int x = m_random->Next(corner.x, corner.x + kReach);
            const int z = m_random->Next(corner.y, corner.y + kReach);
            Plant(Vec3(x, 0, z));
        }
}

void PointCloudLoader::Plant(const Vec3& place) {
    const auto show = [&](const char* name, Object& parent, const std::string& model,
                          const MaterialName& look) -> Object& {
        // Made hidden so that model and material are set before the object is first active.
        Object& object = GetScene().MakeHidden(name, &parent);
        auto& renderer = object.Add<MeshRenderer>();
        renderer.SetModel(model);
        if (!look.name.empty()) renderer.SetMaterial(look);
        object.SetActive(true);
        return object;
    };
    Object& tree = show("tree", *m_pointCloud, kFile, material);
    if (barkEnabled) show("bark", tree, barkMesh, barkMaterial);
    // The bark is a child of the tree, so this one move places both.
    tree.SetPosition(place);
}
