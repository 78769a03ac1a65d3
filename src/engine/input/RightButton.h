#pragma once

#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <optional>
#include <vector>

class PointerEvents;

// A component that the mouse's right button can click on.
class RightClickHandler {
public:
    virtual ~RightClickHandler() = default;
    // Where it was lifted, and where it had been pressed: the handler decides how far a click may move.
    virtual void OnRightClick(Vec2 position, Vec2 pressPosition) = 0;
};

// The mouse's right button. It is no finger: it drags nothing, and most things don't hear of it. A click goes
// to the nearest handler, from what lies in front upwards, if press and release find the same one.
class RightButton {
public:
    void Press(Vec2 position) { m_pressed = position; }    // pixels from the lower left corner
    void Release(Vec2 position);
    void Cancel() { m_pressed.reset(); }

    void Dispatch();    // by the frame loop, after the fingers

private:
    struct Click {
        Vec2 pressed, released;
    };
    RightClickHandler* FindHandler(Vec2 position) const;

    Injected<PointerEvents> m_pointer;
    std::optional<Vec2> m_pressed;
    std::vector<Click> m_clicks;    // since the last frame
};
