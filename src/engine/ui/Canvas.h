#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Interface;

// A sheet of the interface. Its object needs a Rectangle; all that stands below belongs to it, up to the next
// canvas. An overlay lies over the whole window and counts 1080 units across or 1920 down; a canvas in the
// world is a thing of the 3D scene, as large as its rectangle says.
class Canvas : public Component {
public:
    NESTED_ENUM(Space, Overlay, World)
    Space space = Space::Overlay;
    int sortingOrder = 0;    // higher ones lie on top; among equals the tree decides
    // 0 keeps 1080 units across, 1 keeps 1920 down. Automatic: across on screens at least twice as high as
    // wide.
    static constexpr float kAutomatic = -1;
    float match = kAutomatic;

    bool IsNested() const;    // in another canvas: it has nothing but an order of its own
    float Scale() const;      // pixels of the window in a unit

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    friend class Interface;
    void FitToWindow(Vec2 window);

    Injected<Interface> m_interface;

    HAS_FIELDS(Canvas);
};

// Everything below it fades together.
class CanvasGroup : public Component {
public:
    float alpha = 1;
    bool takesHits = true;    // false: fingers reach what lies behind

private:
    HAS_FIELDS(CanvasGroup);
};
