#pragma once

#include "engine/base/Event.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"

class ScreenLocker;

// Notices taps on a porter. Without it they would climb to his mine.
class ShipClickHandler : public Component, public PointerHandler {
public:
    Event<> onTapped;

    bool Handles(PointerKind kind) const override;
    void OnPointer(PointerKind kind, PointerEvent& event) override;

private:
    Injected<PointerEvents> m_pointerEvents;
    Injected<ScreenLocker> m_screenLocker;
    Vec2 m_touchPosition{0};

    HAS_FIELDS(ShipClickHandler);
};
