#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"
#include "engine/input/Touches.h"

class PointerEvents;

// The fingers that went down on the map and not on the interface, however they move afterwards.
class TouchHelper {
public:
    void Update();    // once a frame, before the touches are asked for
    int TouchCount() const { return static_cast<int>(m_fingers.size()); }

    // Of the two that move the camera. When the first is lifted, the second takes its place as if it had just
    // begun, so that nothing jumps. Only with so many fingers down.
    Touch GetFirstTouch();
    Touch GetSecondTouch() const;

private:
    Injected<Touches> m_touches;
    Injected<PointerEvents> m_pointerEvents;
    std::vector<Touch> m_fingers;    // in the order in which they went down
    int m_firstTouchId = -1;
};
