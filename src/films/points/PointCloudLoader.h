#pragma once

#include "engine/gfx/Material.h"
#include "engine/scene/Component.h"
#include "films/points/MeshToPointCloud.h"

class Models;
class Random;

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
