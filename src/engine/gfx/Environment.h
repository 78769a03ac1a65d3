#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

ENUM(FogMode, None, Linear, Exponential, ExponentialSquared)

// What surrounds a scene: one for the whole engine, as the last component has left it. All colours are
// linear.
struct Environment {
    Vec3 ambientSky{0}, ambientHorizon{0}, ambientGround{0};
    bool hasFog = false;
    FogMode fogMode = FogMode::Linear;
    Vec3 fogColor{0};
    float fogDensity = 0.01f, fogStart = 0, fogEnd = 1;
};
