#include "presentation/widgets/PassThruButton.h"

FIELDS(PassThruButton, Component, optional(passClickEvents), optional(passDragEvents))

void PassThruButton::OnPointer(PointerKind kind, PointerEvent& event) {
    const bool isPress = kind == PointerKind::Down || kind == PointerKind::Up;
    if (kind == PointerKind::Click) {
        if (event.isDragging) return;
        onClick.Raise();
    } else if (!isPress && kind != PointerKind::PotentialDrag) {
        onValueChanged.Raise(Vec2(0));
    }
    if (!(isPress || kind == PointerKind::Click ? passClickEvents : passDragEvents)) return;
    if (kind != PointerKind::Up) {
        m_pointerEvents->PassOn(GetObject(), kind, event);
        return;
    }
    // To whom was pressed, wherever the finger is now: a button would stay down for ever.
    PointerEvent lifted = event;
    lifted.position = event.pressPosition;
    m_pointerEvents->PassOn(GetObject(), kind, lifted);
}
