/*
 * Builds a model of three fixed points at the start, registers it under a name and shows it with a
 * renderer on its own object.
 */
#include "engine/base/Services.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/scene/Component.h"
#include "films/points/MeshToPointCloud.h"

// Three points: the smallest cloud there is, to see whether any are drawn.
class PointCloud : public Component {
protected:
    void Start() override;

private:
    Injected<Models> m_models;

    HAS_FIELDS(PointCloud);
};

FIELDS(PointCloud, Component)

void PointCloud::Start() {
    constexpr const char* kName = "threePoints";
    PointSet points(3);    // facing up
    // The first point stays at the origin; the others lie 10 above it and 10 further along z.
    points[1].position = {0, 10, 0};
    points[2].position = {0, 10, 10};
    // Registered before the renderer asks for it by name.
    m_models->Put(MeshToPointCloud::MakeModel(kName, points));
    auto* renderer = GetObject().Get<MeshRenderer>();
    if (!renderer) renderer = &GetObject().Add<MeshRenderer>();
    renderer->SetModel(kName);
    renderer->SetMaterial({"largePoints"});
}
