#pragma once

#include "engine/base/Enum.h"

#include <bitset>

ENUM(Key, Up, Down, Left, Right)

// The keys that some small games of the workshop are steered with. The game itself needs none.
class Keys {
public:
    bool IsDown(Key key) const { return m_down[static_cast<size_t>(key)]; }
    void Set(Key key, bool isDown) { m_down[static_cast<size_t>(key)] = isDown; }
    void Release() { m_down.reset(); }    // all of them

private:
    std::bitset<EnumCount<Key>()> m_down;
};
