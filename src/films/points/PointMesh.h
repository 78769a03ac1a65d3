#pragma once

#include "engine/scene/Component.h"
#include "films/points/MeshToPointCloud.h"

class Models;
class Random;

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
