#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Camera;
class Touches;

// Zooms with one finger: what lay under it on the ground stays as far from the world's origin.
class CameraRigTest : public Component {
public:
    Camera* camera = nullptr;

protected:
    void Update() override;

private:
    float DistanceUnder(Vec2 pixel) const;    // of the ground there from the origin

    Injected<Touches> m_touches;
    float m_dist = 0;

    HAS_FIELDS(CameraRigTest);
};
