/*
 * Keeps its own list of fingers in step with the touches of each frame, and marks a finger as just
 * begun when it moves into one of the two leading places.
 */
#include "scene/camera/TouchHelper.h"

#include "engine/base/FindBy.h"
#include "engine/input/Pointer.h"

void TouchHelper::Update() {
    std::erase_if(m_fingers, &Touch::IsOver);    // their end was seen in the last frame
    if (m_touches->All().empty()) m_fingers.clear();
    for (const Touch& touch : m_touches->All()) {
        // Only a touch in its first phase is let in, so one that began on the interface stays out
        // even after sliding off it.
        if (Touch* known = FindBy(m_fingers, touch.finger, &Touch::finger))
            *known = touch;
        else if (touch.phase == TouchPhase::Began && !m_pointerEvents->IsOverInterface(touch.position))
            m_fingers.push_back(touch);
    }
    for (size_t place = 0; place < m_leading.size(); ++place) {
        const int finger = place < m_fingers.size() ? m_fingers[place].finger : -1;
        if (std::exchange(m_leading[place], finger) != finger && finger >= 0 && !m_fingers[place].IsOver())
            m_fingers[place].phase = TouchPhase::Began;
    }
}
