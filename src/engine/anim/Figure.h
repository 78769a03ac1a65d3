#pragma once

#include "engine/anim/Clip.h"
#include "engine/gfx/Renderer.h"

#include <span>

class Models;

// Who moves a figure. Asked only when the pose matters: nobody bends what nobody sees.
class FigurePoser {
public:
    virtual ~FigurePoser() = default;
    virtual void PoseNow() = 0;
};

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

    FigurePoser* poser = nullptr;
    void PoseLater() { m_isPoseOld = true; }    // the poser has moved on
    void PoseIfOld();                           // and lets everything on the bones follow
    bool IsInView() const;                      // was drawn lately

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;

protected:
    void OnCreate() override;

private:
    friend class FigureGeometry;

    Injected<Models> m_models;
    Injected<RenderWorld> m_world;
    std::shared_ptr<Model> m_model;
    const Mesh* m_mesh = nullptr;
    std::vector<NodePose> m_pose;
    std::vector<Mat4> m_places;    // of the nodes, in the space of the object
    bool m_arePlacesKnown = false;
    bool m_isPoseOld = false;
    uint64_t m_skinnedIn = 0, m_seenIn = 0;    // frames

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
