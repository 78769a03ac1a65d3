#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"
#include "engine/scene/ObjRef.h"

// A clear pane over other things: it notices taps and drags, and hands them on to what lies beneath.
class PassThruButton : public Component, public PointerHandler {
public:
    Event<> onClick;
    Event<Vec2> onValueChanged;    // something is dragged or scrolled
    ObjRef<Object> receiver;       // gets every tap, whatever lies beneath the finger

    bool Handles(PointerKind) const override { return true; }
    void OnPointer(PointerKind kind, PointerEvent& event) override;
    bool IsClear() const override { return passClickEvents; }

private:
    bool passClickEvents = false;
    bool passDragEvents = false;
    Injected<PointerEvents> m_pointerEvents;

    HAS_FIELDS(PassThruButton);
};
