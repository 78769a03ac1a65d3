/*
 * Lists the spot light's three switches, each an optional field.
 */
#include "scene/pipeline/VantorMainSpotLight.h"

FIELDS(VantorMainSpotLightSettings, NoBase, optional(physicalLight), optional(falloff), optional(lightCone))
FIELDS(VantorMainSpotLight, Component, optional(m_settings))
