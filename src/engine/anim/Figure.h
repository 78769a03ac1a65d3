#pragma once

#include "engine/anim/Clip.h"
#include "engine/gfx/Renderer.h"

#include <span>

class Models;

// Shows a model with bones. An Animator poses it, BoneFollowers hang on it. Figures of one model share their
// mesh and their clips.
class Figure : public Renderer {
public:
    std::string model;    // "orcs/miner.glb"

    void SetModel(std::string name);
    const Model* GetModel() const { return m_model.get(); }
    const Mesh* GetMesh() const { return m_mesh; }
    Clip* FindClip(std::string_view name) const { return m_model ? m_model->FindClip(name) : nullptr; }

    // All nodes of the model, each seen from its parent. Whoever changes them says so.
    std::span<NodePose> Pose() { return m_pose; }
    void PoseChanged() { m_arePlacesKnown = false; }
    void TakeRestPose();
    const Mat4& PlaceOf(int node);    // in the space of the object

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override { list.figures.push_back(this); }

protected:
    void OnCreate() override;

private:
    friend class FigureGeometry;

    Injected<Models> m_models;
    std::shared_ptr<Model> m_model;
    const Mesh* m_mesh = nullptr;
    std::vector<NodePose> m_pose;
    std::vector<Mat4> m_places;    // of the nodes, in the space of the object
    bool m_arePlacesKnown = false;
    uint64_t m_skinnedIn = 0;    // frame

    HAS_FIELDS(Figure);
};

// Keeps its object on a node of the figure above: a pick's edge, a load on a back. The object stands directly
// below the figure's.
class BoneFollower : public Component {
public:
    std::string bone;
    void Follow();    // after every new pose

protected:
    void OnSwitchOn() override { Follow(); }

private:
    int m_node = -1;
    const Model* m_model = nullptr;    // in which the node was found

    HAS_FIELDS(BoneFollower);
};
