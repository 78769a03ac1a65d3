#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Fields.h"
#include "engine/base/Math.h"

// What is done to a camera's finished picture. As they stand here, the values change nothing.

// Bright things shine beyond their edges.
struct BloomSettings {
    bool ignoreRenderScale = false;    // reaches as far at every render scale
    int maxIterations = 0;             // halvings: each lets the light reach twice as far; 0: no bloom
    int downscaleLimit = 2;            // pixels below which nothing is halved any more
    float intensity = 0;
    float threshold = 0;        // the display value from which on things shine
    float thresholdKnee = 0;    // how softly that begins, 0 to 1

    HAS_FIELDS(BloomSettings);
};

struct ColorAdjustments {
    float postExposure = 0;    // each step doubles the light
    float contrast = 0;        // -100 to 100
    Color colorFilter{1, 1, 1, 1};
    float hueShift = 0;      // degrees
    float saturation = 0;    // -100 to 100

    HAS_FIELDS(ColorAdjustments);
};

struct WhiteBalance {
    float temperature = 0;    // -100 to 100, warmer above 0
    float tint = 0;           // -100 to 100, green below 0 and purple above

    HAS_FIELDS(WhiteBalance);
};

struct SplitToning {
    Color shadows{0.5f, 0.5f, 0.5f, 1}, highlights{0.5f, 0.5f, 0.5f, 1};    // grey: as they are
    float balance = 0;    // -100 to 100: how much of the picture counts as highlights

    HAS_FIELDS(SplitToning);
};

struct ShadowsMidtonesHighlights {
    Color shadows{1, 1, 1, 1}, midtones{1, 1, 1, 1}, highlights{1, 1, 1, 1};
    float shadowsStart = 0, shadowsEnd = 0.3f;    // the light in which one passes into the other
    float highlightsStart = 0.55f, highlightsEnd = 1;

    HAS_FIELDS(ShadowsMidtonesHighlights);
};

struct ColorGradeSettings {
    // How light beyond a screen's white finds its place on it.
    NESTED_ENUM(Mode, None, ACES, Neutral, Reinhard)
    Mode toneMapping = Mode::None;
    ColorAdjustments colorAdjustments;
    WhiteBalance whiteBalance;
    SplitToning splitToning;
    ShadowsMidtonesHighlights shadowsMidtonesHighlights;

    HAS_FIELDS(ColorGradeSettings);
};

struct PostFXSettings {
    BloomSettings m_bloom;
    ColorGradeSettings m_colorGradeSettings;

    HAS_FIELDS(PostFXSettings);
};
