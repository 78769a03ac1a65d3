/*
 * Keeps one number from 0 to 1 and shows it as the length of a fill and the place of a handle
 * along the track, the Rectangle on its own object. A finger's position goes through Follow to
 * SetValue, which arranges the parts and only then tells the listeners. LateUpdate arranges again,
 * so a track that changes its size is followed.
 */
#include "engine/ui/Slider.h"

#include <algorithm>
#include <cmath>

FIELDS(Slider, Component, optional(m_value), optional(interactable), optional(fill), optional(handle))

void Slider::SetValue(float value) {
    value = std::clamp(value, 0.0f, 1.0f);
    // An equal value stops here, so a listener that sets the same value again doesn't set off
    // another round.
    if (value == m_value) return;
    m_value = value;
    Arrange();
    onChanged.Raise(value);
}

void Slider::Arrange() {
    const Rectangle* track = GetObject().Get<Rectangle>();
    if (!track) return;
    const Vec2 size = track->Size();
    const float reach = handle ? handle->Size().x / 2 : 0;    // the handle stays within the track
    // A track 200 wide with a handle 20 wide gives 10 + 180 * 0.5 = 100 at 0.5.
    const float at = reach + (size.x - 2 * reach) * m_value;
    if (fill) {
        const float edge = (size.y - fill->Size().y) / 2, most = size.x - 2 * edge;
        const bool isEmpty = m_value == 0 && !handle;
        const float width = isEmpty ? 0 : std::min(std::max(at - edge, fill->Size().y), most);
        if (fill->Size().x != width) fill->SetSize({width, fill->Size().y});
    }
    if (handle) {
        const float place = at - size.x * handle->AnchorFrom().x;
        if (handle->Place().x != place) handle->SetPlace({place, handle->Place().y});
    }
}

bool Slider::Handles(PointerKind kind) const {
    if (!interactable) return false;
    return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::DragBegin ||
           kind == PointerKind::Drag;
}

void Slider::Follow(Vec2 position) {
    const Rectangle* track = GetObject().Get<Rectangle>();
    const std::array<Vec2, 4> corners = track->WorldCorners();
    const float reach = handle ? handle->Size().x / 2 * (corners[3].x - corners[0].x) / track->Size().x : 0;
    const float from = corners[0].x + reach, to = corners[3].x - reach;
    // A handle as wide as the track leaves no way to divide by; the value then stays.
    if (to > from) SetValue((position.x - from) / (to - from));
}

void Slider::OnPointer(PointerKind kind, PointerEvent& event) {
    if (kind == PointerKind::DragBegin) {
        const Vec2 way = event.position - event.pressPosition;
        event.isRefused = std::abs(way.y) > std::abs(way.x);    // the list that it stands in may want it
    } else if (kind == PointerKind::Up) {
        onPointerUp.Raise();
    } else {
        Follow(event.position);
    }
}
