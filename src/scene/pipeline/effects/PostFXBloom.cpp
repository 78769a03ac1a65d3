/*
 * Makes the glow from a half-size picture of the bright parts, blurs it into smaller and smaller
 * levels and combines them on the way back up. A level's sideways texture is released after its
 * blur, and its name serves again for the combined picture. DoBloom needs at least one level,
 * which IsWanted ensures for the same settings and size.
 */
#include "scene/pipeline/effects/PostFXBloom.h"

#include "engine/gfx/Colors.h"

#include <algorithm>
#include <string>
#include <vector>

namespace {
const Uniform kSecondSource("_PostFXSource2"), kThreshold("_BloomThreshold"), kIntensity("_BloomIntensity");
const Uniform kPrefilter("_BloomPrefilter");

// Each level is blurred sideways into its first texture, then up and down into its second.
Uniform Level(size_t level, bool isSecond) {
    return "_BloomPyramid" + std::to_string(2 * level + (isSecond ? 1 : 0));
}
}    // namespace

bool PostFXBloom::IsWanted(const BloomSettings& settings, IVec2 halfSize) {
    // With a limit of 2 the shorter half side must be at least 5; halved to 2, it still passes the
    // loop in DoBloom.
    return settings.maxIterations > 0 && settings.intensity > 0.001f &&
           std::max(settings.downscaleLimit, 1) * 2 < std::min(halfSize.x, halfSize.y);
}

void PostFXBloom::DoBloom(CommandList& commands, const PostFXDraw& draw, const BloomSettings& settings,
                          Uniform source, Uniform result, IVec2 size, IVec2 halfSize) {
    using Pass = PostFXDraw::Pass;
    commands.BeginSample("Bloom");
    const float threshold = ToLinear(settings.threshold), knee = threshold * settings.thresholdKnee;
    // A threshold of 1 with a knee of 0.5 gives about (1, -0.5, 1, 0.5). The tiny addend prevents
    // a division by zero when the knee is 0.
    commands.Set(kThreshold, Vec4(threshold, knee - threshold, 2 * knee, 0.25f / (knee + 0.00001f)));
    draw.Create(commands, source, kPrefilter, halfSize, Pass::BloomPrefilter);

    std::vector<IVec2> levels;
    Uniform from = kPrefilter;
    const size_t most = std::clamp(settings.maxIterations, 0, maxBloomPyramidLevels);
    // From 960 x 540 with a limit of 4 and five iterations come 480 x 270, 240 x 135, 120 x 67, 60
    // x 33 and 30 x 16; there the count ends it.
    for (IVec2 half = halfSize / 2;
         levels.size() < most && std::min(half.x, half.y) >= std::max(settings.downscaleLimit, 1);
         half /= 2) {
        const Uniform sideways = Level(levels.size(), false), soft = Level(levels.size(), true);
        draw.Create(commands, from, sideways, half, Pass::BlurHorizontal);
        draw.Create(commands, sideways, soft, half, Pass::BlurVertical);
        commands.Release(sideways);
        levels.push_back(half);
        from = soft;
    }
    commands.Release(kPrefilter);

    // From the smallest up, each laid over the next larger one.
    commands.Set(kIntensity, 1.0f);
    // Begins at the second smallest level, since "from" already holds the smallest. With a single
    // level the loop is skipped.
    for (size_t level = levels.size() - 1; level-- > 0;) {
        const Uniform larger = Level(level, true), both = Level(level, false);
        commands.SetTexture(kSecondSource, from);
        draw.Create(commands, larger, both, levels[level], Pass::BloomCombine);
        commands.Release(from);
        commands.Release(larger);
        from = both;
    }
    // The strength applies once, at the end; used in the loop as well, it would build up with the
    // number of levels.
    commands.Set(kIntensity, settings.intensity);
    commands.SetTexture(kSecondSource, from);
    draw.Create(commands, source, result, size, Pass::BloomFinish);
    commands.Release(from);
    commands.EndSample();
}
