/*
 * Culls and lights the frame from the last camera of the list, then draws the others in their
 * order and that one at the end. Each secondary camera culls for itself but draws under the lights
 * and shadows already set up.
 */
#include "scene/pipeline/VantorFrameRenderer.h"

#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"
#include "scene/pipeline/VantorCamera.h"

void VantorFrameRenderer::RenderFrame(RenderContext& context, std::span<Camera* const> cameras) {
    if (cameras.empty()) return;
    const VantorCamera main(*cameras.back());
    std::optional<Seen> seen = context.Cull(main.GetCamera());
    // Ends the frame for the secondary cameras too, as the lights are set up from this result.
    if (!seen) return;
    m_lighting.SetupLightsAndRenderShadow(context, *seen, m_shadows);
    for (Camera* camera : cameras.first(cameras.size() - 1)) RenderSecondary(context, *camera);
    m_cameraRenderer->Render(context, main, *seen);
}

void VantorFrameRenderer::RenderSecondary(RenderContext& context, Camera& camera) {
    const VantorCamera own(camera);
    std::optional<Seen> seen = context.Cull(camera);
    if (seen) m_cameraRenderer->Render(context, own, *seen);
    const CameraSettings& settings = own.Settings();
    // Published straight after drawing, so that cameras later in the list can already sample this
    // picture.
    if (own.TargetTexture() && !settings.m_globalTextureId.empty())
        context.Values().SetTexture(settings.m_globalTextureId, own.TargetTexture()->Texture());
    if (settings.hideAfterRender) camera.GetObject().SetActive(false);
}

void VantorFrameRenderer::ClearView(RenderContext& context) {
    CommandList steps("Clear");
    steps.SetTarget(Surface::CameraTarget());
    steps.ClearTarget(Color{0, 0, 0, 1}, true);
    context.Execute(steps);
}
