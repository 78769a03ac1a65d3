/*
 * Packs normals into bytes, finds nodes and clips by name, and works out where a node stands at
 * rest.
 */
#include "engine/gfx/Model.h"

#include "engine/anim/Clip.h"
#include "engine/base/FindBy.h"

#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

#include <cmath>

// Each component has to lie within -1 to 1, which becomes -127 to 127. The fourth byte, the shine,
// is left alone.
void Vertex::SetNormal(const Vec3& direction) {
    for (int i = 0; i < 3; ++i) normal[i] = static_cast<int8_t>(std::lround(direction[i] * 127));
}

Vec3 Vertex::Normal() const { return Vec3(normal[0], normal[1], normal[2]) / 127.0f; }

Model::Model() = default;
Model::~Model() = default;

int Model::FindNode(std::string_view nodeName) const {
    // Of nodes with the same name the first wins.
    for (size_t i = 0; i < nodes.size(); ++i)
        if (nodes[i].name == nodeName) return static_cast<int>(i);
    return -1;
}

Clip* Model::FindClip(std::string_view clipName) const { return FindBy(clips, clipName, &Clip::Name); }

// Climbs from the node to its root and puts each parent's matrix on the left; -1 gives the
// identity.
Mat4 Model::RestPlace(int node) const {
    Mat4 place(1);
    for (int i = node; i >= 0; i = nodes[i].parent) {
        const ModelNode& part = nodes[i];
        const Mat4 local = glm::translate(Mat4(1), part.position) * glm::mat4_cast(part.rotation);
        place = glm::scale(local, part.scale) * place;
    }
    return place;
}
