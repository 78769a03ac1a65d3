#pragma once

#include <cstdint>
#include <cstring>
#include <type_traits>

// A number that tells whether any of many plain values has changed since the last time.
class Fingerprint {
public:
    template <class T>
    void Add(const T& value) {
        static_assert(std::is_trivially_copyable_v<T>);
        const auto* at = reinterpret_cast<const unsigned char*>(&value);
        for (size_t done = 0; done < sizeof value; done += 8) {
            uint64_t word = 0;
            std::memcpy(&word, at + done, sizeof value - done < 8 ? sizeof value - done : 8);
            m_value = (m_value ^ word) * 0x9E3779B97F4A7C15u;
            m_value ^= m_value >> 32;
        }
    }
    uint64_t Value() const { return m_value; }

private:
    uint64_t m_value = 0;
};
