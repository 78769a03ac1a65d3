/*
 * Copies the fog fields to the environment anew in each late update, so distances that CameraRig
 * changes while running take effect unasked; the sun's colour goes separately, as a named value.
 */
#include "scene/FogSettings.h"

#include "engine/gfx/RenderContext.h"

FIELDS(FogSettings, Component, optional(enableFog), optional(fogMode), optional(color), optional(density),
       optional(fogStartDistance), optional(fogEndDistance), optional(fogSunColor))

void FogSettings::LateUpdate() {
    Environment& environment = m_context->environment;
    environment.hasFog = enableFog;
    environment.fogMode = fogMode;
    environment.fogColor = {color.r, color.g, color.b};
    environment.fogDensity = density;
    environment.fogStart = fogStartDistance;
    environment.fogEnd = fogEndDistance;
    m_context->Values().Set("FogSunColor", fogSunColor);
}
