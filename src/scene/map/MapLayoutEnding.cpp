/*
 * Registers the camera rig as a field that the scene must fill in.
 */
#include "scene/map/MapLayoutEnding.h"

#include "scene/camera/CameraRig.h"

FIELDS(MapLayoutEnding, Component, required(m_cameraRig))
