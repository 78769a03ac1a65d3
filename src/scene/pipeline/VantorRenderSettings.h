#pragma once

#include <string>

struct ShadowSettings {
    float maxDistance = 700;    // from the camera: figures beyond throw no shadow
    int atlasSize = 2048;       // texels across the map
};

// What one pipeline works with, for as long as it lives.
struct VantorRenderSettings {
    ShadowSettings shadows;
    std::string postFXShader = "postEffects";
    std::string blitCacheShader = "cachedFrame";
};
