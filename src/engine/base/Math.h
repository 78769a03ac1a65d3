#pragma once

// The world is left-handed: x right, y up, z forward. Clip space reaches from -1 to 1 on all axes.
#include <glm/ext/matrix_float4x4.hpp>
#include <glm/ext/quaternion_float.hpp>
#include <glm/ext/vector_float2.hpp>
#include <glm/ext/vector_float3.hpp>
#include <glm/ext/vector_float4.hpp>
#include <glm/ext/vector_int2.hpp>

#include <cstdint>

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using IVec2 = glm::ivec2;
using Quat = glm::quat;
using Mat4 = glm::mat4;

// Red, green, blue and alpha from 0 to 1, as displayed (not linear) unless a name says otherwise.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
};

// The four bytes of a vertex or a table of looks.
inline uint32_t Pack(const Color& color, float alpha = 1) {
    const auto byte = [](float value) {
        return static_cast<uint32_t>((value < 0 ? 0 : value > 1 ? 1 : value) * 255 + 0.5f);
    };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a * alpha) << 24;
}

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;    // x, y: the lower left corner
    bool operator==(const Rect&) const = default;
    bool Contains(Vec2 point) const {
        return point.x >= x && point.y >= y && point.x < x + width && point.y < y + height;
    }
};
