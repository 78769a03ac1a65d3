/*
 * Wraps the base class's frame in a shader keyword: the harmonics are set up and the keyword
 * switched on before any camera draws, and it goes off again afterwards, even if the base gave up
 * early.
 */
#include "scene/pipeline/earlier/VantorFrameRendererDeprecated.h"

#include "engine/gfx/RenderContext.h"
#include "scene/pipeline/earlier/VantorCameraRendererDeprecated.h"

VantorFrameRendererDeprecated::VantorFrameRendererDeprecated(const VantorRenderSettings& settings)
    : VantorFrameRenderer(settings, std::make_unique<VantorCameraRendererDeprecated>(settings.postFXShader)) {
}

void VantorFrameRendererDeprecated::RenderFrame(RenderContext& context, std::span<Camera* const> cameras) {
    // The base would draw nothing here and leave the old picture standing.
    if (cameras.empty()) return ClearView(context);
    const auto useHarmonics = [&](bool on) {
        CommandList steps("Ambient light");
        steps.SwitchKeyword("_AMBIENT_SH", on);
        context.Execute(steps);
    };
    Lighting::SetupSH(context);
    useHarmonics(true);
    VantorFrameRenderer::RenderFrame(context, cameras);
    useHarmonics(false);    // whoever draws the next frame may do without
}
