/*
 * Evaluates cubic pieces between keys that SetKeys sorts by time, an order on which the binary
 * search in At and the neighbour slopes in Smooth depend. Reading from a file sets the keys first
 * and smooths them only where no key brings slopes of its own.
 */
#include "engine/scene/Curve.h"

#include <algorithm>

Curve::Curve(std::vector<Key> keys) { SetKeys(std::move(keys)); }

void Curve::SetKeys(std::vector<Key> keys) {
    m_keys = std::move(keys);
    std::stable_sort(m_keys.begin(), m_keys.end(),
                     [](const Key& a, const Key& b) { return a.time < b.time; });
}

float Curve::At(float time) const {
    if (m_keys.empty()) return 0;
    // Negated so that a time that is not a number ends here too; the search below would find no
    // key after it and read past the end.
    if (!(time > m_keys.front().time)) return m_keys.front().value;
    if (time >= m_keys.back().time) return m_keys.back().value;
    const auto next = std::upper_bound(m_keys.begin(), m_keys.end(), time,
                                       [](float wanted, const Key& key) { return wanted < key.time; });
    // The time now lies after the first key and before the last, so both neighbours exist. Their
    // times differ, even among duplicate keys, and the span is above zero.
    const Key &from = next[-1], &to = *next;
    const float span = to.time - from.time;
    const float t = (time - from.time) / span, left = 1 - t;
    return from.value * left * left * (1 + 2 * t) + to.value * t * t * (1 + 2 * left) +
           span * t * left * (from.slopeAfter * left - to.slopeBefore * t);
}

void Curve::Smooth() {
    const auto slope = [this](size_t from) {
        const float span = m_keys[from + 1].time - m_keys[from].time;
        // Two keys at the same time make a jump, which counts as level.
        return span > 0 ? (m_keys[from + 1].value - m_keys[from].value) / span : 0;
    };
    if (m_keys.size() < 2) return;
    for (size_t i = 0; i < m_keys.size(); ++i) {
        const float before = slope(i > 0 ? i - 1 : 0);
        const float after = slope(std::min(i, m_keys.size() - 2));
        m_keys[i].slopeBefore = m_keys[i].slopeAfter = (before + after) / 2;
    }
}

void Curve::SetStartSlope(float slope) {
    if (!m_keys.empty()) m_keys.front().slopeAfter = slope;
}

void Curve::SetEndSlope(float slope) {
    if (!m_keys.empty()) m_keys.back().slopeBefore = slope;
}

bool FieldValue<Curve>::Read(Curve& value, const Json& json) {
    std::vector<Curve::Key> keys;
    bool isSmooth = true;
    for (const Json& item : json.GetItems()) {
        float numbers[4] = {};
        const bool hasSlopes = item.Size() == 4;
        if (!fields::ReadNumbers(item, numbers, hasSlopes ? 4 : 2)) return false;
        keys.push_back({numbers[0], numbers[1], numbers[2], numbers[3]});
        isSmooth &= !hasSlopes;
    }
    value.SetKeys(std::move(keys));
    if (isSmooth) value.Smooth();
    return json.IsArray();
}
