#pragma once

#include "engine/gfx/Renderer.h"

class Models;

// Shows a model without bones, or one node of it, where its object stands.
class MeshRenderer : public Renderer {
public:
    std::string model;        // "camp/green/mine.glb#built"; without "#" all of it
    MaterialName material;    // in place of the model's own, except on what shines
    bool isStatic = false;    // never moves or changes while it is on: merged with others of its kind

    void SetModel(std::string name);
    void SetMaterial(const MaterialName& name);    // for this one alone

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    void Load();

    Injected<Models> m_models;
    Injected<Materials> m_materials;
    Injected<RenderWorld> m_world;

    std::shared_ptr<Model> m_model;    // keeps the meshes
    struct Part {
        MeshDraw draw;
        Mat4 placeInModel;
    };
    std::vector<Part> m_parts;
    Bounds m_bounds;    // in the object's space
    Mat4 m_lastPlace{0};
    uint64_t m_movedIn = 0;    // frame

    HAS_FIELDS(MeshRenderer);
};
