#pragma once

#include "engine/scene/Component.h"

// How the light that throws shadows falls on things.
struct VantorMainSpotLightSettings {
    bool physicalLight = false;    // weaker by the square of the distance, beside the end of its range
    bool falloff = true;           // down to nothing at the end of its range
    bool lightCone = true;         // dark outside its cone

    HAS_FIELDS(VantorMainSpotLightSettings);
};

// Stands beside such a light, if it is to differ from a common lamp.
class VantorMainSpotLight : public Component {
public:
    VantorMainSpotLightSettings m_settings;

private:
    HAS_FIELDS(VantorMainSpotLight);
};
