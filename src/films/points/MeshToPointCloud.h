#pragma once

#include "engine/base/Fields.h"
#include "engine/gfx/Model.h"

#include <memory>
#include <string>
#include <vector>

class Models;
class Random;

// Corners of a mesh that have become a cloud of points. Each keeps the colour that it had. Its normal is the
// side from which most light reaches it, and its alpha how much of the sky it sees: both are baked.
using PointSet = std::vector<Vertex>;

// How a mesh becomes a cloud of points.
struct MeshToPointCloud {
    std::string mesh;    // "ads/tree.glb#leaves"
    float scale = 1;
    int limitVertexCount = 12000;       // of more corners so many are drawn by lot
    float distanceThreshold = 0.01f;    // of two corners that lie closer the later one stays
    float occlusionPointSize = 0.5f;    // the radius within which a point hides what is behind it

    // None, and an error line, if there is no such mesh.
    PointSet GetPoints(Models& models, Random& random) const;
    PointSet GetPoints(const Mesh& source, Random& random) const;
    // To be put among the models, and shown by MeshRenderers.
    std::shared_ptr<Model> GetPointCloudMesh(Models& models, Random& random) const;

    static std::shared_ptr<Model> MakeModel(std::string name, PointSet points);

    HAS_FIELDS(MeshToPointCloud);
};
