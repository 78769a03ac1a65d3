#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Environment.h"
#include "engine/scene/Component.h"

class RenderContext;

// The haze of a scene, thicker with the distance from the camera. Colours are linear.
class FogSettings : public Component {
public:
    bool enableFog = false;
    FogMode fogMode = FogMode::Exponential;
    Color color{0, 0, 0, 0};
    float density = 0.01f;
    float fogStartDistance = 0, fogEndDistance = 1;    // of linear fog
    Color fogSunColor;

protected:
    void LateUpdate() override;

private:
    Injected<RenderContext> m_context;

    HAS_FIELDS(FogSettings);
};
