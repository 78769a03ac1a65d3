#include "engine/input/Pointer.h"

#include "engine/input/Touches.h"
#include "engine/scene/Component.h"

#include <glm/geometric.hpp>

#include <algorithm>

// What a finger has hold of, from its press to its release.
struct PointerEvents::Finger {
    PointerEvent event;
    ObjRef<Object> pressed;    // got Down, or would get the Click
    ObjRef<Object> dragged;    // handles Drag
    bool canClick = false;
};

namespace {
PointerHandler* AsHandler(const Component& component, PointerKind kind) {
    if (!component.IsActive()) return nullptr;
    auto* handler = dynamic_cast<PointerHandler*>(const_cast<Component*>(&component));
    return handler && handler->Handles(kind) ? handler : nullptr;
}

void SendTo(const ObjRef<Object>& target, PointerKind kind, PointerEvent& event) {
    for (size_t i = 0; target && i < target->Components().size(); ++i)
        if (PointerHandler* handler = AsHandler(*target->Components()[i], kind))
            handler->OnPointer(kind, event);
}
}    // namespace

PointerEvents::PointerEvents() = default;
PointerEvents::~PointerEvents() = default;

void PointerEvents::AddSource(HitSource& source, Floor floor) {
    const auto isBehind = [](Floor wanted, const auto& entry) { return wanted < entry.first; };
    std::erase_if(m_sources, [](const auto& entry) { return entry.second.expired(); });
    m_sources.emplace(std::upper_bound(m_sources.begin(), m_sources.end(), floor, isBehind), floor,
                      source.m_self);
}

std::vector<PointerHit> PointerEvents::HitAll(Vec2 position) const {
    std::vector<PointerHit> hits;
    for (const auto& [floor, weak] : m_sources)
        if (const std::shared_ptr<HitSource*> source = weak.lock()) (*source)->CollectHits(position, hits);
    return hits;
}

bool PointerEvents::IsOverInterface(Vec2 position) const {
    const std::vector<PointerHit> hits = HitAll(position);
    return std::any_of(hits.begin(), hits.end(),
                       [](const PointerHit& hit) { return hit.object->layer == "UI"; });
}

Object* PointerEvents::FindHandler(Object* object, PointerKind kind) {
    for (; object; object = object->Parent())
        for (const std::unique_ptr<Component>& component : object->Components())
            if (AsHandler(*component, kind)) return object;
    return nullptr;
}

bool PointerEvents::Send(Object* object, PointerKind kind, PointerEvent& event) {
    Object* target = FindHandler(object, kind);
    SendTo(target, kind, event);
    return target != nullptr;
}

bool PointerEvents::PassOn(const Object& from, PointerKind kind, PointerEvent& event) const {
    for (const PointerHit& hit : HitAll(event.position))
        if (Object* handler = hit.object != &from ? FindHandler(hit.object, kind) : nullptr;
            handler && handler != &from)
            return Send(handler, kind, event);
    return false;
}

void PointerEvents::Dispatch() {
    for (const Touch& touch : std::vector<Touch>(m_touches->All())) {    // handlers may feed others
        Finger& finger = FindFinger(touch.finger);
        PointerEvent& event = finger.event;
        if (touch.phase == TouchPhase::Began) event = {.finger = touch.finger, .position = touch.position};
        event.delta = touch.position - event.position;
        event.position = touch.position;
        if (touch.phase == TouchPhase::Began) Press(finger);
        if (event.delta != Vec2(0)) Drag(finger);
        if (touch.phase >= TouchPhase::Ended) Lift(finger, touch.phase == TouchPhase::Canceled);
    }
    if (m_touches->Wheel() != 0) Scroll();
}

PointerEvents::Finger& PointerEvents::FindFinger(int id) {
    for (const std::unique_ptr<Finger>& finger : m_fingers)
        if (finger->event.finger == id) return *finger;
    Finger& finger = *m_fingers.emplace_back(std::make_unique<Finger>());
    finger.event.finger = id;
    return finger;
}

void PointerEvents::Press(Finger& finger) {
    PointerEvent& event = finger.event;
    const std::vector<PointerHit> hits = HitAll(event.position);
    event.pressPosition = event.position;
    event.hit = hits.empty() ? nullptr : hits.front().object;
    finger.canClick = true;
    Object* pressed = FindHandler(event.hit, PointerKind::Down);
    finger.pressed = pressed ? pressed : FindHandler(event.hit, PointerKind::Click);
    finger.dragged = FindHandler(event.hit, PointerKind::Drag);
    SendTo(finger.pressed, PointerKind::Down, event);
    SendTo(finger.dragged, PointerKind::PotentialDrag, event);
    event.hit = nullptr;    // it may be gone in the next frame
}

void PointerEvents::Drag(Finger& finger) {
    PointerEvent& event = finger.event;
    if (!event.isDragging) {
        const auto threshold = static_cast<float>(m_dragThreshold);
        if (!finger.dragged || glm::distance(event.position, event.pressPosition) < threshold) return;
        for (;;) {    // until one follows
            event.isRefused = false;
            SendTo(finger.dragged, PointerKind::DragBegin, event);
            if (!event.isRefused || !finger.dragged) break;
            finger.dragged = FindHandler(finger.dragged->Parent(), PointerKind::Drag);
            SendTo(finger.dragged, PointerKind::PotentialDrag, event);
        }
        if (!finger.dragged) return;
        event.isDragging = true;
        if (!(finger.pressed == finger.dragged)) {
            SendTo(finger.pressed, PointerKind::Up, event);
            finger.pressed = {};
            finger.canClick = false;
        }
    }
    SendTo(finger.dragged, PointerKind::Drag, event);
}

void PointerEvents::Lift(Finger& finger, bool isCanceled) {
    PointerEvent& event = finger.event;
    const std::vector<PointerHit> hits = HitAll(event.position);
    event.hit = hits.empty() ? nullptr : hits.front().object;
    // Asked before Up: a button may move what lies under the finger.
    const ObjRef<Object> released = FindHandler(event.hit, PointerKind::Click);
    SendTo(finger.pressed, PointerKind::Up, event);
    if (finger.canClick && !isCanceled && released && released == finger.pressed)
        SendTo(released, PointerKind::Click, event);
    if (event.isDragging) SendTo(finger.dragged, PointerKind::DragEnd, event);
    event.isDragging = false;
    event.hit = nullptr;
    finger.pressed = finger.dragged = {};
}

void PointerEvents::Scroll() {
    PointerEvent event{.position = m_touches->MousePosition(), .wheel = m_touches->Wheel()};
    event.pressPosition = event.position;
    const std::vector<PointerHit> hits = HitAll(event.position);
    if (hits.empty()) return;
    event.hit = hits.front().object;
    Send(event.hit, PointerKind::Scroll, event);
}
