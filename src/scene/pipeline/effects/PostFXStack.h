#pragma once

#include "scene/pipeline/PostFXDraw.h"

class RenderContext;
class VantorCamera;

// What a camera's picture goes through on its way to the screen: bloom, then the colours of its grade.
class PostFXStack {
public:
    explicit PostFXStack(const std::string& shader) : m_draw(shader) {}

    void Setup(RenderContext& context, const VantorCamera& camera);
    void Render(RenderContext& context, const VantorCamera& camera, Uniform source);

private:
    PostFXDraw m_draw;
};
