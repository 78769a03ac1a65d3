#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

#include <vector>

ENUM(TouchPhase, Began, Moved, Stationary, Ended, Canceled)

struct Touch {
    int finger = 0;      // the same as long as it is down; 0 is also the mouse's left button
    Vec2 position{0};    // pixels from the lower left corner
    TouchPhase phase = TouchPhase::Began;

    bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Canceled; }
};

// The fingers on the screen and the mouse wheel, as they stand throughout one frame. Whoever has fingers (the
// window, a script, a test) reports them at any time; a tap shorter than a frame is still seen for two of
// them: once as begun, once as ended.
class Touches {
public:
    const std::vector<Touch>& All() const { return m_touches; }    // in the order in which they went down
    float Wheel() const { return m_wheel; }           // notches in this frame, positive away from the player
    Vec2 MousePosition() const { return m_mouse; }    // pressed or not

    void Press(int finger, Vec2 position);
    void Move(int finger, Vec2 position);
    void Release(int finger, Vec2 position);
    void Cancel();    // all of them, as when the app goes to the background
    void MoveMouse(Vec2 position) { m_mouse = position; }
    void TurnWheel(float notches) { m_turned += notches; }

    void BeginFrame();    // by the frame loop

private:
    struct Report {
        int finger;
        Vec2 position;
        TouchPhase phase;
    };
    bool Accept(const Report& report);

    std::vector<Touch> m_touches;
    std::vector<Report> m_reports;    // since the last frame
    Vec2 m_mouse{0};
    float m_wheel = 0, m_turned = 0;
};
