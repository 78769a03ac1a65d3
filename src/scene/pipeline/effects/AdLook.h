#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"
#include "scene/pipeline/CameraSettings.h"

class Device;

// Makes a camera's pictures look like advertisements: smooth edges, light that blooms, fuller colours. One
// line in a scene, on the camera or anywhere below it:
//
//     {"is": "AdLook"}
//
// and "set" changes any of its values.
class AdLook : public Component {
public:
    AdLook();

    PostFXSettings settings;
    CameraSettings::MSAAMode samples;    // 4 with a graphics card; without one they double a frame's time

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    Injected<Device> m_device;

    HAS_FIELDS(AdLook);
};
