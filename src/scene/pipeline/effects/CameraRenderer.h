#pragma once

#include "scene/pipeline/effects/PostFXStack.h"

#include <functional>

// The way to the screen for cameras with effects: their scene is drawn into a picture with room for more
// light than a screen can show, which the effects then work on.
class CameraRenderer {
public:
    explicit CameraRenderer(const std::string& shader) : m_postFX(shader) {}

    // "draw" fills the current target with what the camera sees.
    void Render(RenderContext& context, const VantorCamera& camera, const std::function<void()>& draw);

private:
    PostFXStack m_postFX;
};
