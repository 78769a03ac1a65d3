#pragma once

#include "scene/pipeline/PostFXDraw.h"
#include "scene/pipeline/effects/PostFXSettings.h"

// The light that bright things throw over their surroundings: ever smaller and softer pictures of them, laid
// over one another and then over the picture.
class PostFXBloom {
public:
    static constexpr int maxBloomPyramidLevels = 16;

    // Only where it would be seen, on a picture that can be halved more than once.
    static bool IsWanted(const BloomSettings& settings, IVec2 halfSize);

    // Makes the result, a temporary texture of the source's size.
    static void DoBloom(CommandList& commands, const PostFXDraw& draw, const BloomSettings& settings,
                        Uniform source, Uniform result, IVec2 size, IVec2 halfSize);
};
