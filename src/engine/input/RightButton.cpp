/*
 * Collects right clicks as they come and hands them out once a frame. Both places of a click are
 * looked up only in Dispatch, in the scene as it is then.
 */
#include "engine/input/RightButton.h"

#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"

#include <utility>

// Without a press, or after Cancel, a release makes no click.
void RightButton::Release(Vec2 position) {
    if (const std::optional<Vec2> pressed = std::exchange(m_pressed, std::nullopt))
        m_clicks.push_back({*pressed, position});
}

void RightButton::Dispatch() {
    // The list is emptied first, so clicks that a handler causes wait for the next Dispatch.
    for (const auto& [pressed, released] : std::exchange(m_clicks, {}))
        if (RightClickHandler* handler = FindHandler(released); handler && handler == FindHandler(pressed))
            handler->OnRightClick(released, pressed);
}

RightClickHandler* RightButton::FindHandler(Vec2 position) const {
    const std::vector<PointerHit> hits = m_pointer->HitAll(position);
    for (const Object* object = hits.empty() ? nullptr : hits.front().object; object;
         object = object->Parent())
        for (const std::unique_ptr<Component>& component : object->Components())
            if (auto* handler = dynamic_cast<RightClickHandler*>(component.get());
                handler && component->IsActive())
                return handler;
    return nullptr;
}
