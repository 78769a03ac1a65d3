/*
 * Raises onTapped for a click that ends no farther from its press than the drag threshold, so a
 * drag that begins on a porter isn't taken for a tap.
 */
#include "scene/map/ShipClickHandler.h"

#include "presentation/ScreenLocker.h"

#include <glm/geometric.hpp>

FIELDS(ShipClickHandler, Component)

bool ShipClickHandler::Handles(PointerKind kind) const {
    if (m_screenLocker->IsTutorialLocked()) return false;    // the guidance leads to his mine, not to him
    return kind == PointerKind::Down || kind == PointerKind::Click;
}

void ShipClickHandler::OnPointer(PointerKind kind, PointerEvent& event) {
    // The press has to be handled too, though it raises nothing: the click is measured from here.
    if (kind == PointerKind::Down) m_touchPosition = event.position;
    const auto threshold = static_cast<float>(m_pointerEvents->DragThreshold());
    if (kind == PointerKind::Click && glm::distance(event.position, m_touchPosition) <= threshold)
        onTapped.Raise();
}
