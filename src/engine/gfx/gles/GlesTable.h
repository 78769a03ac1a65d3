#pragma once

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

// OpenGL's objects by our handles; a freed place is used again. Place 0 is none, and stands in for all that
// is unknown.
template <class T>
class GlesTable {
public:
    uint32_t Add(T item) {
        if (!m_free.empty()) {
            const uint32_t id = m_free.back();
            m_free.pop_back();
            m_items[id] = std::move(item);
            return id;
        }
        m_items.push_back(std::move(item));
        return static_cast<uint32_t>(m_items.size() - 1);
    }
    T& operator[](uint32_t id) { return m_items[id < m_items.size() ? id : 0]; }
    const T& operator[](uint32_t id) const { return m_items[id < m_items.size() ? id : 0]; }
    std::optional<T> Take(uint32_t id) {
        if (id == 0 || id >= m_items.size() || m_items[id].name == 0) return std::nullopt;
        std::optional<T> item = std::exchange(m_items[id], T{});
        m_free.push_back(id);
        return item;
    }
    uint32_t Size() const { return static_cast<uint32_t>(m_items.size()); }

private:
    std::vector<T> m_items = std::vector<T>(1);
    std::vector<uint32_t> m_free;
};
