/*
 * Bakes a colour grade into a strip texture, so that its cost no longer depends on how many pixels
 * are graded. RenderLut hands the grade to the shader, draws the table with the pass for the
 * chosen tone mapping and then swaps the table's parameters for those that readers need. The table
 * lives on until Dispose, so lookups belong between the two calls.
 */
#include "scene/pipeline/effects/LutRenderer.h"

#include "engine/gfx/Colors.h"

#include <algorithm>
#include <cmath>

namespace {
const Uniform kTable("_ColorGradingLUT"), kParameters("_ColorGradingLUTParameters");

// How strongly the eye's three receptors answer to daylight of such a colour. Daylight's colours lie on a
// curve from blue sky to evening sun; the mired counts them in steps of equal difference.
Vec3 Receptors(float mired, float greener) {
    // Noon's 153.8 mired give t = 0.1538, about 6500 kelvin. That is above 1/7, the border at 7000
    // kelvin, so the second curve applies.
    const float t = mired / 1000;    // 1000 / temperature
    const float x = t < 1 / 7.0f ? 0.237040f + t * (0.24748f + t * (1.9018f - t * 2.0064f))
                                 : 0.244063f + t * (0.09911f + t * (2.9678f - t * 4.6070f));
    // Raising y leaves the daylight curve towards green, lowering it towards purple.
    const float y = -3 * x * x + 2.870f * x - 0.275f + greener;
    // Scaled to a luminance of 1, so that only the colour differs between two lights.
    const Vec3 light(x / y, 1, (1 - x - y) / y);
    return {0.7328f * light.x + 0.4296f * light.y - 0.1624f * light.z,
            -0.7036f * light.x + 1.6975f * light.y + 0.0061f * light.z,
            0.0030f * light.x + 0.0136f * light.y + 0.9834f * light.z};
}
}    // namespace

Vec3 LutRenderer::ColorBalance(const WhiteBalance& balance) {
    constexpr float kNoon = 153.8f;    // mired
    const float warmer = std::clamp(balance.temperature, -100.0f, 100.0f);
    const float purple = std::clamp(balance.tint, -100.0f, 100.0f);
    // At 0 and 0 both calls agree and each channel gets 1. A tint of 100 lowers y by 0.04.
    return Receptors(kNoon + warmer, purple * -0.0004f) / Receptors(kNoon, 0);
}

void LutRenderer::RenderLut(CommandList& commands, const PostFXDraw& draw,
                            const ColorGradeSettings& settings) {
    constexpr float kSize = colorLUTResolution, kWidth = kSize * kSize;
    const auto withAlpha = [](const Color& color, float alpha) {
        return Vec4(color.r, color.g, color.b, alpha);
    };
    const ColorAdjustments& colors = settings.colorAdjustments;
    const SplitToning& split = settings.splitToning;
    const ShadowsMidtonesHighlights& tones = settings.shadowsMidtonesHighlights;
    // An exposure of 1 doubles the light, a contrast of 14 becomes 1.14, a hue shift of 90 degrees
    // a quarter turn, and a saturation of -100 becomes 0.
    commands.Set("_ColorAdjustments", Vec4(std::exp2(colors.postExposure), colors.contrast * 0.01f + 1,
                                           colors.hueShift / 360, colors.saturation * 0.01f + 1));
    commands.Set("_ColorFilter", ToLinear(colors.colorFilter));
    commands.Set("_WhiteBalance", Vec4(ColorBalance(settings.whiteBalance), 0));
    // These two colours go in without ToLinear, unlike the filter and the tones below. The balance
    // travels in the alpha of the shadows.
    commands.Set("_SplitToningShadows", withAlpha(split.shadows, split.balance * 0.01f));
    commands.Set("_SplitToningHighlights", withAlpha(split.highlights, 0));
    commands.Set("_SMHShadows", ToLinear(tones.shadows));
    commands.Set("_SMHMidtones", ToLinear(tones.midtones));
    commands.Set("_SMHHighlights", ToLinear(tones.highlights));
    commands.Set("_SMHRange",
                 Vec4(tones.shadowsStart, tones.shadowsEnd, tones.highlightsStart, tones.highlightsEnd));

    // While the table is drawn: its size, half a texel, and what stretches texels' middles to 0 and 1.
    commands.Set(kParameters, Vec4(kSize, 0.5f / kWidth, 0.5f / kSize, kSize / (kSize - 1)));
    using Pass = PostFXDraw::Pass;
    // Relies on the tone mapping passes standing in the same order as the modes, from
    // ToneMappingNone on.
    const int pass = static_cast<int>(Pass::ToneMappingNone) + static_cast<int>(settings.toneMapping);
    commands.BeginSample("Render Lut");
    commands.GetTemporary(kTable, {.width = colorLUTResolution * colorLUTResolution,
                                   .height = colorLUTResolution,
                                   .format = TextureInfo::Format::Rgba16F});
    draw.Draw(commands, kTable, static_cast<Pass>(pass));
    commands.EndSample();
    // For reading: a texel's share of the 1024 across and of the 32 down, and 31, the index of the
    // last slice.
    commands.Set(kParameters, Vec4(1 / kWidth, 1 / kSize, kSize - 1, 0));
}

void LutRenderer::Dispose(CommandList& commands) { commands.Release(kTable); }
