/*
 * Takes the size of map writing from the main camera's rig, or 1 without camera or rig.
 */
#include "scene/map/MapWriting.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "scene/camera/CameraRig.h"

float MapWriting::Size() const {
    const Camera* camera = m_renderWorld->MainCamera();
    const CameraRig* rig = camera ? camera->GetObject().Get<CameraRig>() : nullptr;
    return rig ? rig->ShareOfUsualPicture() : 1;
}
