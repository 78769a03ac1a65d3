/*
 * Turns one mouse into one, two or five fingers for Touches. Press settles their number and the
 * middle of the window, and Move and Release place the same fingers anew from the mouse.
 */
#include "engine/input/MouseFingers.h"

#include "engine/input/Touches.h"

void MouseFingers::Press(Vec2 position, Hand hand, IVec2 windowSize) {
    constexpr int kFingers[] = {1, 2, 5};    // in the order of Hand
    m_hand = hand;
    m_middle = Vec2(windowSize) / 2.f;
    m_fingers = kFingers[static_cast<int>(hand)];
    for (int finger = 0; finger < m_fingers; ++finger) m_touches.Press(finger, PlaceOf(finger, position));
}

void MouseFingers::Move(Vec2 position) {
    m_touches.MoveMouse(position);
    for (int finger = 0; finger < m_fingers; ++finger) m_touches.Move(finger, PlaceOf(finger, position));
}

void MouseFingers::Release(Vec2 position) {
    for (int finger = 0; finger < m_fingers; ++finger) m_touches.Release(finger, PlaceOf(finger, position));
    m_fingers = 0;
}

Vec2 MouseFingers::PlaceOf(int finger, Vec2 mouse) const {
    if (finger == 0) return mouse;
    // With the middle at x 400, a mouse at 300 puts the second finger at 500.
    if (m_hand == Hand::TwoFingers) return 2.f * m_middle - mouse;
    return mouse + Vec2(20 * finger, 0);    // pixels, side by side
}
