#pragma once

#include "engine/base/Event.h"
#include "engine/base/Math.h"

#include <memory>
#include <optional>
#include <string>

class Keys;
class RightButton;
class Touches;
struct Picture;

// The window on the desktop, with a current OpenGL ES 3 context. Sizes and places are in pixels, which may be
// finer than the desktop's points.
class Window {
public:
    // None, and an error line, where there is no desktop or no OpenGL ES 3. Without a size it takes a phone's
    // shape, as large as the desktop allows.
    static std::unique_ptr<Window> Open(const std::string& title, std::optional<IVec2> size);
    ~Window();

    void SetIcon(const Picture& picture);

    IVec2 Size() const;
    void Resize(IVec2 size);    // onResized tells what came of it
    float Dpi() const;          // dots an inch; 0 if unknown
    void Swap();

    // Passes on what has happened since the last call: fingers, wheel, right button and keys to their places,
    // the rest as events.
    void Poll(Touches& touches, RightButton& rightButton, Keys& keys);

    Event<IVec2> onResized;
    Event<bool> onShown;      // false: minimised or hidden
    Event<bool> onFocused;    // whether it is the one that the player uses
    Event<> onClosed;
    Event<> onLost;    // the desktop is gone, and takes the program along as soon as this has been told

private:
    Window();
    struct Parts;
    std::unique_ptr<Parts> m_parts;
};
