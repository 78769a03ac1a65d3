#pragma once

#include "engine/base/Fields.h"

#include <vector>

// A value over time through keys, smooth in between and constant outside. In files a list of keys: [time,
// value], which are joined smoothly, or [time, value, slope before, slope after].
class Curve {
public:
    struct Key {
        float time = 0, value = 0;
        float slopeBefore = 0, slopeAfter = 0;    // value per time
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys);    // in any order

    float At(float time) const;    // without keys: 0
    bool IsEmpty() const { return m_keys.empty(); }
    float Length() const { return m_keys.empty() ? 0 : m_keys.back().time; }    // the last key's time

    const std::vector<Key>& Keys() const { return m_keys; }
    void SetKeys(std::vector<Key> keys);
    void Smooth();    // each key's slopes become the mean of those to its neighbours

    float StartSlope() const { return m_keys.empty() ? 0 : m_keys.front().slopeAfter; }
    float EndSlope() const { return m_keys.empty() ? 0 : m_keys.back().slopeBefore; }
    void SetStartSlope(float slope);
    void SetEndSlope(float slope);

private:
    std::vector<Key> m_keys;    // by time
};

template <>
struct FieldValue<Curve> {
    static bool Read(Curve& value, const Json& json);
};
