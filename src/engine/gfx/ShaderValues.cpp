/*
 * Keeps shader values in a vector sorted by slot, so that Find is a binary search. The setters
 * compare with the old value first and go through Change only when something differs, textures
 * excepted. Change gives out a new stamp, by which Shaders::Use tells whether a program already
 * has the value.
 */
#include "engine/gfx/ShaderValues.h"

#include <algorithm>
#include <cstring>

namespace {
auto PlaceOf(auto& values, int slot) {
    return std::lower_bound(values.begin(), values.end(), slot,
                            [](const auto& value, int wanted) { return value.first < wanted; });
}
}    // namespace

const ShaderValues::Value* ShaderValues::Find(Uniform name) const {
    const auto found = PlaceOf(m_values, name.Slot());
    return found != m_values.end() && found->first == name.Slot() ? &found->second : nullptr;
}

ShaderValues::Value& ShaderValues::Change(Uniform name) {
    // Shared by all instances, so that a material's value and a common one don't carry the same
    // stamp. The first is 1, which leaves 0 for what was not yet set.
    static uint32_t lastStamp = 0;
    auto place = PlaceOf(m_values, name.Slot());
    if (place == m_values.end() || place->first != name.Slot())
        place = m_values.emplace(place, name.Slot(), Value{});
    place->second.stamp = ++lastStamp;
    // This reference, like a pointer from Find, holds only until a new name is inserted.
    return place->second;
}

// What is set to what it was already doesn't count as a change: programs keep it.
void ShaderValues::SetNumbers(Uniform name, const float* numbers, int components, int count) {
    // Components times count may be 16 at most, the size of the array.
    const size_t bytes = sizeof(float) * components * count;
    const Value* old = Find(name);
    if (old && old->kind == Value::Kind::Numbers && old->components == components && old->count == count &&
        std::memcmp(old->numbers.data(), numbers, bytes) == 0)
        return;
    Value& value = Change(name);
    value.kind = Value::Kind::Numbers;
    value.components = static_cast<uint8_t>(components);
    value.count = static_cast<uint8_t>(count);
    std::memcpy(value.numbers.data(), numbers, bytes);
}

void ShaderValues::Set(Uniform name, std::span<const Vec4> values) {
    // Needs at least one value. Those past the fourth are dropped: six vectors store 4 times 4
    // numbers.
    SetNumbers(name, &values[0].x, 4, static_cast<int>(std::min<size_t>(values.size(), 4)));
}

void ShaderValues::Set(Uniform name, const Mat4& matrix) {
    const Value* old = Find(name);
    if (old && old->kind == Value::Kind::Matrix &&
        std::memcmp(old->numbers.data(), &matrix[0][0], sizeof(Mat4)) == 0)
        return;
    Value& value = Change(name);
    value.kind = Value::Kind::Matrix;
    std::memcpy(value.numbers.data(), &matrix[0][0], sizeof(Mat4));
}

void ShaderValues::Set(Uniform name, int whole) {
    const Value* old = Find(name);
    if (old && old->kind == Value::Kind::Whole && old->numbers[0] == static_cast<float>(whole)) return;
    Value& value = Change(name);
    value.kind = Value::Kind::Whole;
    value.numbers[0] = static_cast<float>(whole);
}

void ShaderValues::SetTexture(Uniform name, TextureId texture) {
    Value& value = Change(name);    // always: what a unit holds may have changed in between
    value.kind = Value::Kind::Texture;
    value.texture = texture;
}

void ShaderValues::Take(Uniform name, const Value& other) {
    const Value* old = Find(name);
    // All 16 numbers are compared, even leftovers past the used ones, so equal values may at worst
    // be sent again.
    if (old && old->kind == other.kind && old->components == other.components && old->count == other.count &&
        old->texture == other.texture && old->numbers == other.numbers)
        return;
    Value& value = Change(name);
    // The assignment brings the other's stamp along, so the new one is put back.
    const uint32_t stamp = value.stamp;
    value = other;
    value.stamp = stamp;
}
