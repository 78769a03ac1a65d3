#pragma once

#include "engine/base/Math.h"

#include <cmath>

// Light adds up in linear numbers; files and the interface hold colours as they are displayed.
inline float ToLinear(float shown) {
    return shown <= 0.04045f ? shown / 12.92f : std::pow((shown + 0.055f) / 1.055f, 2.4f);
}
inline Vec4 ToLinear(const Color& shown) {
    return {ToLinear(shown.r), ToLinear(shown.g), ToLinear(shown.b), shown.a};
}
inline float ToShown(float linear) {
    return linear <= 0.0031308f ? linear * 12.92f : 1.055f * std::pow(linear, 1 / 2.4f) - 0.055f;
}
