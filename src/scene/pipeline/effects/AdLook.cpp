/*
 * Lays a ready-made look over the camera found from its object upwards. The constructor fills in
 * the values, OnSwitchOn hands them to the camera's drawing component, adding one if need be, and
 * OnSwitchOff ends the override.
 */
#include "scene/pipeline/effects/AdLook.h"

#include "engine/base/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Device.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"

FIELDS(AdLook, Component, optional(settings), optional(samples))

AdLook::AdLook() {
    using Samples = CameraSettings::MSAAMode;
    // The device is asked during construction, so it must be available by then.
    samples = m_device->HasGraphicsCard() ? Samples::_4x : Samples::Off;
    settings.m_bloom = {.maxIterations = 5,
                        .downscaleLimit = 4,
                        .intensity = 0.12f,
                        .threshold = 0.92f,
                        .thresholdKnee = 0.5f};
    ColorGradeSettings& grade = settings.m_colorGradeSettings;
    grade.toneMapping = ColorGradeSettings::Mode::Neutral;
    // In LutRenderer these become a factor of 2^0.15, about 1.11, for exposure, 1.14 for contrast
    // and 1.06 for saturation.
    grade.colorAdjustments = {.postExposure = 0.15f, .contrast = 14, .saturation = 6};
    grade.splitToning.shadows = {0.49f, 0.49f, 0.54f, 1};
}

void AdLook::OnSwitchOn() {
    Camera* camera = GetObject().GetAbove<Camera>();
    if (!camera) return LogError(this, "{} has no camera above it", GetObject().Name());
    Object& eye = camera->GetObject();
    auto* drawing = eye.Get<VantorRenderPipelineCamera>();
    if (!drawing) drawing = &eye.Add<VantorRenderPipelineCamera>();
    drawing->Settings().overridePostFX = true;
    drawing->Settings().postFXSettings = settings;
    drawing->Settings().MSAA = samples;
}

void AdLook::OnSwitchOff() {
    const Camera* camera = GetObject().GetAbove<Camera>();
    if (!camera) return;
    if (auto* drawing = camera->GetObject().Get<VantorRenderPipelineCamera>()) {
        // Both go to fixed values, not to what the camera had before OnSwitchOn.
        drawing->Settings().overridePostFX = false;
        drawing->Settings().MSAA = CameraSettings::MSAAMode::Off;
    }
}
