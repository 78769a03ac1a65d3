#pragma once

#include "engine/gfx/RenderPipeline.h"

class Light;
class ShaderValues;
struct Seen;

// Every camera in turn, under the lights that the last one sees: one spot with shadows, one directional
// light, four lamps.
class PlainPipeline : public RenderPipeline {
public:
    int shadowMapSize = 2048;
    void Render(RenderContext& context, std::span<Camera* const> cameras) override;

private:
    void SetLights(RenderContext& context, const Seen& seen) const;
    void SetShadows(RenderContext& context, const Seen& seen, const Light* sun) const;
};
