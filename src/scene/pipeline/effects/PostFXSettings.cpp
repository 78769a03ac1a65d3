/*
 * Lists the fields of the bloom and colour grade settings, all of them optional. The structures
 * nest: the grade holds the adjustments, white balance, split toning and tone ranges beside its
 * tone mapping, and PostFXSettings joins it with the bloom. Parts are listed before what contains
 * them.
 */
#include "scene/pipeline/effects/PostFXSettings.h"

FIELDS(BloomSettings, NoBase, optional(ignoreRenderScale), optional(maxIterations), optional(downscaleLimit),
       optional(intensity), optional(threshold), optional(thresholdKnee))
FIELDS(ColorAdjustments, NoBase, optional(postExposure), optional(contrast), optional(colorFilter),
       optional(hueShift), optional(saturation))
FIELDS(WhiteBalance, NoBase, optional(temperature), optional(tint))
FIELDS(SplitToning, NoBase, optional(shadows), optional(highlights), optional(balance))
FIELDS(ShadowsMidtonesHighlights, NoBase, optional(shadows), optional(midtones), optional(highlights),
       optional(shadowsStart), optional(shadowsEnd), optional(highlightsStart), optional(highlightsEnd))
FIELDS(ColorGradeSettings, NoBase, optional(toneMapping), optional(colorAdjustments), optional(whiteBalance),
       optional(splitToning), optional(shadowsMidtonesHighlights))
FIELDS(PostFXSettings, NoBase, optional(m_bloom), optional(m_colorGradeSettings))
