#pragma once

#include <algorithm>
#include <initializer_list>
#include <utility>
#include <vector>

// A small map that enumerates its entries in the order in which their keys were first set; a replaced value
// keeps its place. Looks keys up one by one: made for a few dozen entries.
template <class Key, class Value>
class OrderedMap {
public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) (*this)[entry.first] = entry.second;
    }

    // The value under the key, made with its default if there is none.
    Value& operator[](const Key& key) {
        if (Value* value = Find(key)) return *value;
        return m_entries.emplace_back(key, Value()).second;
    }

    Value* Find(const Key& key) {
        const auto found = Place(key);
        return found == m_entries.end() ? nullptr : &found->second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Contains(const Key& key) const { return Find(key) != nullptr; }

    // False, and nothing changes, if the key is there already.
    bool Add(const Key& key, Value value) {
        if (Contains(key)) return false;
        m_entries.emplace_back(key, std::move(value));
        return true;
    }

    bool Remove(const Key& key) {
        const auto found = Place(key);
        if (found == m_entries.end()) return false;
        m_entries.erase(found);
        return true;
    }

    void Clear() { m_entries.clear(); }
    size_t Size() const { return m_entries.size(); }
    bool Empty() const { return m_entries.empty(); }

    auto begin() { return m_entries.begin(); }
    auto end() { return m_entries.end(); }
    auto begin() const { return m_entries.begin(); }
    auto end() const { return m_entries.end(); }

    bool operator==(const OrderedMap&) const = default;    // order included

private:
    auto Place(const Key& key) {
        return std::find_if(m_entries.begin(), m_entries.end(),
                            [&](const Entry& entry) { return entry.first == key; });
    }

    std::vector<Entry> m_entries;
};
