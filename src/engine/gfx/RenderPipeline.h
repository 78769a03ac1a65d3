#pragma once

#include "engine/base/Services.h"

#include <span>

class Camera;
class RenderContext;

// Decides what is drawn in a frame, and in which order. The game brings its own; PlainPipeline serves tools
// and tests.
class RenderPipeline {
public:
    virtual ~RenderPipeline() = default;
    // Once a frame, also without any camera. The last camera is the main one.
    virtual void Render(RenderContext& context, std::span<Camera* const> cameras) = 0;
};

// The scene's part of a frame: clears the camera target and lets the pipeline work.
void RenderScene(Services& services);
