/*
 * Renders the main light's shadow map and hands shaders the map, its size, the matrix that leads
 * into it and a bias. Without a light the same steps run on a single texel, so the values are
 * still set anew.
 */
#include "scene/pipeline/Shadows.h"

#include "engine/gfx/Light.h"
#include "engine/gfx/RenderContext.h"

namespace {
constexpr float kTexelDiagonal = 1.414213f;
}

void Shadows::Render(RenderContext& context, Seen& seen, const ShadowSettings& settings, const Light* light) {
    CommandList sample("Shadows");
    sample.BeginSample(sample.Name());
    context.Execute(sample);

    const int size = light ? settings.atlasSize : 1;
    const float width = static_cast<float>(size);
    const CameraView view = light ? light->ShadowView() : CameraView();
    const Mat4 projection = view.Projection();
    // From clip space to the texture: 0 to 1 on all axes.
    Mat4 half(0.5f);
    // Halves and shifts: -1 becomes 0, and 1 stays 1.
    half[3] = Vec4(0.5f, 0.5f, 0.5f, 1);
    seen.shadowDistance = settings.maxDistance;
    context.Values().Set("_GlobalPointScale", projection[1][1] * width);
    const TextureId map =
        context.DrawShadows(seen, view.ToView(), projection, size, light ? light->shadowBias : 0);

    ShaderValues& values = context.Values();
    values.SetTexture("_ShadowMap", map);
    values.Set("_ShadowMapSize", Vec4(width, 1 / width, width, 1 / width));
    values.Set("_ShadowMatrix", half * projection * view.ToView());
    // A texel's width at distance 1, stretched to its diagonal: 2 / (1 * 1024) * 1.414 is about
    // 0.0028 for a bias of 1.
    values.Set("_NormalBias",
               light ? light->normalBias * 2 / (projection[0][0] * width) * kTexelDiagonal : 0);
    sample.Clear();
    sample.EndSample();
    context.Execute(sample);
}
