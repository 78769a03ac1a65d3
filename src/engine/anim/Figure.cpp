/*
 * Holds a model's pose, one entry for each node, and works out the nodes' places in the object's
 * space when somebody asks for one. A change of pose just marks the places as old, and the next
 * PlaceOf rebuilds them together. Being added to a draw list is what brings an old pose up to
 * date: the poser bends the nodes, then the followers on the object's direct children move to
 * their bones.
 */
#include "engine/anim/Figure.h"

#include "engine/base/Log.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/RenderWorld.h"

#include <glm/gtc/quaternion.hpp>

FIELDS(Figure, Renderer, required(model))
FIELDS(BoneFollower, Component, required(bone))

void Figure::OnCreate() {
    if (!m_model && !model.empty()) SetModel(model);
}

void Figure::SetModel(std::string name) {
    model = std::move(name);
    m_model = m_models->Get(model);
    m_mesh = nullptr;
    m_pose.clear();
    if (!m_model) return;
    // With several weighted meshes, the last in the order of the nodes is taken.
    for (const ModelNode& node : m_model->nodes)
        if (node.mesh && !node.mesh->weights.empty()) m_mesh = node.mesh;
    if (!m_mesh) LogError(this, "models/{} has no mesh with bones", model);
    TakeRestPose();
}

void Figure::TakeRestPose() {
    m_pose.clear();
    if (m_model)
        for (const ModelNode& node : m_model->nodes)
            m_pose.push_back({node.rotation, node.position, node.scale});
    PoseChanged();
}

const Mat4& Figure::PlaceOf(int node) {
    if (!m_arePlacesKnown) {
        m_arePlacesKnown = true;
        m_places.resize(m_pose.size());
        for (size_t i = 0; i < m_pose.size(); ++i) {    // parents come first
            const NodePose& pose = m_pose[i];
            const glm::mat3 turn = glm::mat3_cast(pose.rotation);
            // The scale lengthens the axes of the turn, so a point is scaled first, then turned,
            // then moved.
            const Mat4 local(Vec4(turn[0] * pose.scale.x, 0), Vec4(turn[1] * pose.scale.y, 0),
                             Vec4(turn[2] * pose.scale.z, 0), Vec4(pose.position, 1));
            const int parent = m_model->nodes[i].parent;
            m_places[i] = parent < 0 ? local : m_places[parent] * local;
        }
    }
    return m_places[node];
}

void Figure::PoseIfOld() {
    // The mark is cleared even without a poser. PoseChanged has to come before the followers,
    // which would otherwise read places of the previous pose.
    if (!std::exchange(m_isPoseOld, false) || !poser) return;
    poser->PoseNow();
    PoseChanged();
    for (const Object* child : GetObject().Children())
        if (BoneFollower* follower = child->Get<BoneFollower>()) follower->Follow();
}

// Drawn in frame 10, a figure is in view in frames 10 and 11, but no longer in 12.
bool Figure::IsInView() const { return m_seenIn + 2 > m_world->Frame(); }

void Figure::AddTo(DrawList& list) {
    m_seenIn = m_world->Frame();
    PoseIfOld();
    list.figures.push_back(this);
}

// Limbs reach out of the pose in which the mesh was made: half as much again on all sides.
Bounds Figure::WorldBounds() {
    if (!m_mesh) return {};
    Bounds bounds = m_mesh->bounds;
    const Vec3 margin = bounds.HalfSize() * 0.5f;
    bounds.min -= margin;
    bounds.max += margin;
    return bounds.Placed(GetObject().LocalToWorld());
}

void BoneFollower::Follow() {
    Figure* figure = GetObject().Parent() ? GetObject().Parent()->Get<Figure>() : nullptr;
    if (!figure || !figure->GetModel()) return;
    // The name is looked up once for each model. After a miss the node stays negative, so the
    // error isn't logged again with every pose.
    if (m_model != figure->GetModel()) {
        m_model = figure->GetModel();
        m_node = m_model->FindNode(bone);
        if (m_node < 0) LogError(this, "models/{} has no node {}", m_model->name, bone);
    }
    if (m_node < 0) return;
    const Mat4& place = figure->PlaceOf(m_node);
    SetLocalPosition(Vec3(place[3]));
    SetLocalRotation(glm::quat_cast(glm::mat3(place)));
}
