#pragma once

#include "scene/pipeline/PostFXDraw.h"

class RenderContext;
class VantorCamera;

// Cameras that are blurred, scaled or smoothed draw into a texture first; from here it reaches its place.
class PostFX {
public:
    explicit PostFX(const std::string& shader) : m_draw(shader) {}

    // What is drawn now goes into the texture.
    void Setup(RenderContext& context, const VantorCamera& camera);
    void ApplyBlur(RenderContext& context, const VantorCamera& camera);
    void DrawFinal(RenderContext& context, const VantorCamera& camera);

private:
    PostFXDraw m_draw;
};
