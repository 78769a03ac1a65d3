#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Device;

// Widens the view of the camera beside it on tall phones, so that a scene keeps its width.
class CameraFOV : public Component {
public:
    static float FieldOfView(float aspect, float usual);    // aspect: height of the screen by its width

protected:
    void Start() override;

private:
    Injected<Device> m_device;

    HAS_FIELDS(CameraFOV);
};
