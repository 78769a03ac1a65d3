#include "films/points/PointMesh.h"

#include "core/Random.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"

FIELDS(PointMesh, Component, required(m_conversion))

void PointMesh::Start() {
    const std::shared_ptr<Model> cloud = m_conversion.GetPointCloudMesh(*m_models, *m_random);
    if (!cloud) return;
    m_models->Put(cloud);
    GetObject().Add<MeshRenderer>().SetModel(cloud->name);
}
