#include "films/points/PointCloud.h"

#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "films/points/MeshToPointCloud.h"

FIELDS(PointCloud, Component)

void PointCloud::Start() {
    constexpr const char* kName = "threePoints";
    PointSet points(3);    // facing up
    points[1].position = {0, 10, 0};
    points[2].position = {0, 10, 10};
    m_models->Put(MeshToPointCloud::MakeModel(kName, points));
    auto* renderer = GetObject().Get<MeshRenderer>();
    if (!renderer) renderer = &GetObject().Add<MeshRenderer>();
    renderer->SetModel(kName);
    renderer->SetMaterial({"largePoints"});
}
