#pragma once

#include "engine/gfx/Device.h"

#include <array>
#include <vector>

// Values by name, as shaders read them: those of everybody (the light, the fog), or those of one material.
class ShaderValues {
public:
    struct Value {
        enum class Kind : uint8_t { None, Numbers, Whole, Matrix, Texture };
        Kind kind = Kind::None;
        uint8_t components = 0, count = 0;
        uint32_t stamp = 0;    // never the same for two settings of anything
        TextureId texture = 0;
        std::array<float, 16> numbers{};    // a matrix, or four vectors
    };

    void Set(Uniform name, float value) { SetNumbers(name, &value, 1, 1); }
    void Set(Uniform name, const Vec2& value) { SetNumbers(name, &value.x, 2, 1); }
    void Set(Uniform name, const Vec3& value) { SetNumbers(name, &value.x, 3, 1); }
    void Set(Uniform name, const Vec4& value) { SetNumbers(name, &value.x, 4, 1); }
    void Set(Uniform name, const Color& value) { SetNumbers(name, &value.r, 4, 1); }
    void Set(Uniform name, std::span<const Vec4> values);    // up to four
    void Set(Uniform name, const Mat4& value);
    void Set(Uniform name, int value);
    void SetTexture(Uniform name, TextureId texture);
    void Take(Uniform name, const Value& value);    // from others

    const Value* Find(Uniform name) const;

private:
    void SetNumbers(Uniform name, const float* numbers, int components, int count);
    Value& Change(Uniform name);

    std::vector<std::pair<int, Value>> m_values;    // by slot
};
