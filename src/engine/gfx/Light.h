#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/CameraView.h"
#include "engine/scene/Component.h"

class RenderWorld;

// Shines along the z axis of its object. Which lights count, and how many, is the pipeline's decision.
class Light : public Component {
public:
    NESTED_ENUM(Kind, Spot, Directional, Point)

    Kind kind = Kind::Point;
    Vec3 color{1};    // linear; times the albedo of what faces the light
    float intensity = 1;
    float range = 10;
    bool fades = true;                         // with distance and angle; a sun doesn't
    float outerAngle = 30, innerAngle = 20;    // of a spot's whole cone, in degrees
    bool castsShadows = false;
    float shadowBias = 1.5f;    // grows with the slope of a face
    float normalBias = 1;       // texels
    float shadowNear = 0.2f;    // tenths of the range

    Vec3 FinalColor() const { return color * intensity; }

    // What a spot sees for its shadows. It moves and widens in small steps, a little wider than the light
    // itself: so shadows lie still while the light follows the camera, and most frames need no new map.
    CameraView ShadowView() const;

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    Injected<RenderWorld> m_world;

    HAS_FIELDS(Light);
};
