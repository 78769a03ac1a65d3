#include "scene/camera/TouchHelper.h"

#include "engine/base/FindBy.h"
#include "engine/input/Pointer.h"

void TouchHelper::Update() {
    std::erase_if(m_fingers, &Touch::IsOver);    // their end was seen in the last frame
    if (m_touches->All().empty()) m_fingers.clear();
    for (const Touch& touch : m_touches->All()) {
        if (Touch* known = FindBy(m_fingers, touch.finger, &Touch::finger))
            *known = touch;
        else if (touch.phase == TouchPhase::Began && !m_pointerEvents->IsOverInterface(touch.position))
            m_fingers.push_back(touch);
    }
    if (m_fingers.size() == 1 && m_fingers.front().phase == TouchPhase::Began)
        m_firstTouchId = m_fingers.front().finger;
}

Touch TouchHelper::GetFirstTouch() {
    Touch& first = m_fingers.front();
    if (m_fingers.size() == 1 && first.finger != m_firstTouchId) {
        m_firstTouchId = first.finger;
        first.phase = TouchPhase::Began;
    }
    return first;
}

Touch TouchHelper::GetSecondTouch() const { return m_fingers[1]; }
