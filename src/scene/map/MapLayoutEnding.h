#pragma once

#include "engine/scene/Component.h"

class CameraRig;

// The root of the scene that ends a chapter: the finished camp, and the camera that flies over it.
class MapLayoutEnding : public Component {
public:
    CameraRig& Rig() const { return *m_cameraRig; }

private:
    CameraRig* m_cameraRig = nullptr;

    HAS_FIELDS(MapLayoutEnding);
};
