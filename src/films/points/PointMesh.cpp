/*
 * Converts a mesh once at the start and gives the object a renderer for the result.
 */
#include "core/Random.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/Models.h"
#include "engine/scene/Component.h"
#include "films/points/MeshToPointCloud.h"

// Shows a mesh as the cloud of points that it becomes.
class PointMesh : public Component {
protected:
    void Start() override;

private:
    MeshToPointCloud m_conversion;
    Injected<Models> m_models;
    Injected<Random> m_random;

    HAS_FIELDS(PointMesh);
};

FIELDS(PointMesh, Component, required(m_conversion))

void PointMesh::Start() {
    const std::shared_ptr<Model> cloud = m_conversion.GetPointCloudMesh(*m_models, *m_random);
    // Without a cloud the object gets no renderer.
    if (!cloud) return;
    // The renderer is given only the model's name, so the model is stored first.
    m_models->Put(cloud);
    GetObject().Add<MeshRenderer>().SetModel(cloud->name);
}
