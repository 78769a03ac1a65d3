#pragma once

#include "engine/base/Services.h"
#include "engine/input/Touches.h"

#include <array>
#include <vector>

class PointerEvents;

// The fingers that went down on the map and not on the interface, however they move afterwards.
class TouchHelper {
public:
    void Update();    // once a frame, before the touches are asked for
    int TouchCount() const { return static_cast<int>(m_fingers.size()); }

    // Of the two that move the camera. Whoever takes the place of one that was lifted has just begun, so that
    // nothing jumps. Only with so many fingers down.
    Touch GetFirstTouch() const { return m_fingers[0]; }
    Touch GetSecondTouch() const { return m_fingers[1]; }

private:
    Injected<Touches> m_touches;
    Injected<PointerEvents> m_pointerEvents;
    std::vector<Touch> m_fingers;            // in the order in which they went down
    std::array<int, 2> m_leading{-1, -1};    // those two in the last frame; -1: nobody
};
