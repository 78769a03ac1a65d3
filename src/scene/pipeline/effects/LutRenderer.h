#pragma once

#include "scene/pipeline/PostFXDraw.h"
#include "scene/pipeline/effects/PostFXSettings.h"

// Works out once a frame what becomes of each colour, so that a pixel only has to look it up: a table of
// 32 x 32 x 32 colours, its slices side by side.
class LutRenderer {
public:
    static constexpr int colorLUTResolution = 32;

    static void RenderLut(CommandList& commands, const PostFXDraw& draw, const ColorGradeSettings& settings);
    static void Dispose(CommandList& commands);    // gives the table back

    // What a white surface's light is multiplied by, as long, medium and short waves.
    static Vec3 ColorBalance(const WhiteBalance& balance);
};
