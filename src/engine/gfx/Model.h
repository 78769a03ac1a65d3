#pragma once

#include "engine/gfx/Bounds.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Clip;

// One corner as the graphics library takes it.
struct Vertex {
    Vec3 position{0};
    int8_t normal[4] = {0, 127, 0, 0};    // the last: 127 where the face shines by itself, else 0
    uint16_t color[4] = {65535, 65535, 65535, 65535};    // linear albedo; alpha: how open to the sky

    void SetNormal(const Vec3& direction);
    Vec3 Normal() const;
};
static_assert(sizeof(Vertex) == 24);

// Which two bones move a corner, and how much of it follows the first.
struct BoneWeights {
    uint8_t bones[2] = {0, 0};
    float first = 1;
};

struct MeshPart {    // the triangles of one material
    std::string material;
    int firstIndex = 0, indexCount = 0;
};

struct Mesh {
    std::string name;
    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<MeshPart> parts;
    std::vector<BoneWeights> weights;    // as many as vertices, or none
    Bounds bounds;                       // in the pose in which it was made
};

struct ModelNode {
    std::string name;
    int parent = -1;    // always an earlier node
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};
    const Mesh* mesh = nullptr;
};

struct Bone {
    int node = 0;
    Mat4 toBone{1};    // from the mesh's space at rest into the bone's own
};

// What a .glb file holds, in the game's left-handed space: nodes with their meshes, one skeleton, its clips.
class Model {
public:
    Model();
    ~Model();

    std::string name;    // "orcs/miner.glb"
    std::vector<ModelNode> nodes;
    std::vector<std::unique_ptr<Mesh>> meshes;
    std::vector<Bone> bones;
    std::vector<std::shared_ptr<Clip>> clips;    // in the file's order; shared by all who play them

    int FindNode(std::string_view nodeName) const;    // -1: none
    Clip* FindClip(std::string_view clipName) const;
    Mat4 RestPlace(int node) const;    // in the model's space
};

// None, and the reason in error, if the file is broken.
std::shared_ptr<Model> ReadModel(std::string_view glb, std::string name, std::string& error);
