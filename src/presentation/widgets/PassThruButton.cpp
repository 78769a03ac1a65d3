#include "presentation/widgets/PassThruButton.h"

FIELDS(PassThruButton, Component, optional(passClickEvents), optional(passDragEvents))

void PassThruButton::OnPointer(PointerKind kind, PointerEvent& event) {
    using enum PointerKind;
    if (kind == Up) return;    // whoever got Down beneath hears of it all the same
    const bool isTap = kind == Down || kind == Click;
    const ObjRef<Object> target = receiver;    // a tap may end with another one
    if (kind == Click) {
        if (event.isDragging) return;
        onClick.Raise();
    } else if (!isTap && kind != PotentialDrag) {
        onValueChanged.Raise(Vec2(0));
    }
    if (isTap && target)
        PointerEvents::Send(target.get(), kind, event);
    else if (isTap ? passClickEvents : passDragEvents)
        m_pointerEvents->PassOn(GetObject(), kind, event);
}
