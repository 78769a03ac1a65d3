#pragma once

#include "engine/gfx/Renderer.h"

class MeshStore;

// The shine round a flame: a soft disc that adds its light to what lies behind it.
class Glow : public Renderer {
public:
    Color color;    // as displayed
    float radius = 4;
    float strength = 0.3f;

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;

protected:
    void OnCreate() override;

private:
    Injected<Materials> m_materials;

    HAS_FIELDS(Glow);
};
