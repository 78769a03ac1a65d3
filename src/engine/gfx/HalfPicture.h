/*
 * Averages blocks of two by two pixels with four bytes each; a side of 1 stays 1, so halving again
 * and again ends at 1 x 1.
 */
#pragma once

#include "engine/gfx/Picture.h"

#include <algorithm>

// Half as wide and high, each pixel the mean of four.
inline Picture HalfOf(const Picture& picture) {
    Picture half{.width = std::max(1, picture.width / 2), .height = std::max(1, picture.height / 2)};
    half.pixels.resize(size_t(half.width) * half.height * 4);
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            // Of an odd side the last column or row is left out: 5 becomes 2, made from 0 to 3.
            // The clamp matters for a side of 1, where the same pixel counts twice.
            const int x1 = std::min(2 * x + 1, picture.width - 1),
                      y1 = std::min(2 * y + 1, picture.height - 1);
            const uint8_t *a = picture.At(2 * x, 2 * y), *b = picture.At(x1, 2 * y),
                          *c = picture.At(2 * x, y1), *d = picture.At(x1, y1);
            // The 2 rounds to the nearest: 0, 0, 1, 1 gives 4 / 4 = 1, not 0.
            for (int channel = 0; channel < 4; ++channel)
                half.pixels[(size_t(y) * half.width + x) * 4 + channel] =
                    static_cast<uint8_t>((a[channel] + b[channel] + c[channel] + d[channel] + 2) / 4);
        }
    return half;
}
