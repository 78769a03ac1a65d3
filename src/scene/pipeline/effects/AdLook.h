#pragma once

#include "engine/scene/Component.h"
#include "scene/pipeline/effects/PostFXSettings.h"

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

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    HAS_FIELDS(AdLook);
};
