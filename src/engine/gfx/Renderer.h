#pragma once

#include "engine/gfx/Bounds.h"
#include "engine/gfx/Material.h"
#include "engine/gfx/Model.h"
#include "engine/scene/Component.h"

class Figure;
class RenderContext;
class RenderWorld;
struct CameraView;
struct DrawList;

// What a camera can see.
class Renderer : public Component {
public:
    bool castsShadows = true;

    virtual Bounds WorldBounds() = 0;                          // as of this frame
    virtual void AddTo(DrawList& list) = 0;                    // what of it is to be drawn
    virtual void Draw(RenderContext&, const CameraView&) {}    // for those who draw themselves

protected:
    void OnSwitchOn() override;     // enters the world of things that can be seen
    void OnSwitchOff() override;    // and leaves it

private:
    Injected<RenderWorld> m_world;

    HAS_FIELDS(Renderer);
};

// Some triangles of a mesh at one place.
struct MeshDraw {
    const Mesh* mesh = nullptr;
    int firstIndex = 0, indexCount = 0;
    const Material* material = nullptr;
    Mat4 place{1};
    Vec4 color{1};         // linear, times the albedo of the corners
    bool moves = false;    // has moved lately: not worth keeping its shadow
};

// What one view draws, by the way in which it is drawn.
struct DrawList {
    std::vector<MeshDraw> meshes;
    std::vector<Figure*> figures;         // with bones
    std::vector<Renderer*> ownDrawers;    // transparent: particles, canvases in the scene
};
