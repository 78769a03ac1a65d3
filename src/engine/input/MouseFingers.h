#pragma once

#include "engine/base/Math.h"

#include <vector>

class Touches;

// The mouse as a hand: its left button is a finger. A second one can mirror it across the middle of the
// window, to pinch with, and a whole hand can be put down at once.
class MouseFingers {
public:
    explicit MouseFingers(Touches& touches) : m_touches(touches) {}

    enum class Hand { OneFinger, TwoFingers, FiveFingers };
    void Press(Vec2 position, Hand hand, IVec2 windowSize);
    void Move(Vec2 position);
    void Release(Vec2 position);

private:
    Vec2 PlaceOf(int finger, Vec2 mouse) const;

    Touches& m_touches;
    Hand m_hand = Hand::OneFinger;
    Vec2 m_middle{0};
    int m_fingers = 0;    // that are down
};
