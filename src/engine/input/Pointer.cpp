/*
 * Turns the touches of each frame into events for objects. Dispatch takes a touch through Press,
 * Drag and Lift, in that order, and sees to the wheel last. HitAll gathers what lies at a place
 * from the sources, FindHandler climbs from a hit object to one that handles the kind, and SendTo
 * calls all its handlers. Between frames a Finger keeps whom it pressed and whom it drags, and
 * these references are tested again before use, since handlers may change the scene.
 */
#include "engine/input/Pointer.h"

#include "engine/base/Clock.h"
#include "engine/base/FindBy.h"
#include "engine/input/Touches.h"
#include "engine/scene/Component.h"

#include <glm/geometric.hpp>
#include <glm/gtx/component_wise.hpp>

#include <algorithm>

// What a finger has hold of, from its press to its release.
struct PointerEvents::Finger {
    PointerEvent event;
    ObjRef<Object> pressed;    // got Down, or would get the Click
    ObjRef<Object> beneath;    // got Down from there
    ObjRef<Object> dragged;    // handles Drag
    bool canClick = false;
    Aim aim;    // of its press
    struct Tap {
        Aim aim;
        Vec2 place{0};
        double until = 0;    // the second one of a double tap may follow
    } lastTap;
};

namespace {
PointerHandler* AsHandler(const Component& component, PointerKind kind) {
    if (!component.IsActive()) return nullptr;
    auto* handler = dynamic_cast<PointerHandler*>(const_cast<Component*>(&component));
    return handler && handler->Handles(kind) ? handler : nullptr;
}

void SendTo(const ObjRef<Object>& target, PointerKind kind, PointerEvent& event) {
    // A handler may remove its object or change the list of components, so both are looked at anew
    // in each turn.
    for (size_t i = 0; target && i < target->Components().size(); ++i)
        if (PointerHandler* handler = AsHandler(*target->Components()[i], kind))
            handler->OnPointer(kind, event);
}

bool StandsLike(const Rect& a, const Rect& b) {
    constexpr float kPixels = 2;
    const Vec4 change = Vec4(a.x, a.y, a.width, a.height) - Vec4(b.x, b.y, b.width, b.height);
    // An area without width belongs to a hit that has none on the screen, such as a collider's;
    // two of those must not pass for the same place.
    return a.width > 0 && glm::compMax(glm::abs(change)) < kPixels;
}
}    // namespace

PointerEvents::PointerEvents() = default;
PointerEvents::~PointerEvents() = default;

void PointerEvents::AddSource(HitSource& source, Floor floor) {
    const auto isBehind = [](Floor wanted, const auto& entry) { return wanted < entry.first; };
    std::erase_if(m_sources, [](const auto& entry) { return entry.second.expired(); });
    // Goes behind the sources of its own floor that are there already, so those added earlier are
    // hit first.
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

// Asks anew what lies at the event's place and skips the plate itself, also when the climb from
// one of its children ends there. Otherwise the plate would get its own event back.
bool PointerEvents::PassOn(const Object& from, PointerKind kind, PointerEvent& event) {
    for (const PointerHit& hit : HitAll(event.position))
        if (Object* handler = hit.object != &from ? FindHandler(hit.object, kind) : nullptr;
            handler && handler != &from) {
            if (kind == PointerKind::Down) FindFinger(event.finger).beneath = handler;
            return Send(handler, kind, event);
        }
    return false;
}

// The one beneath is forgotten before it is told, so it gets a single Up. The pressed one stays
// set; Drag and Lift clear it afterwards.
void PointerEvents::SendUp(Finger& finger) {
    SendTo(finger.pressed, PointerKind::Up, finger.event);
    SendTo(std::exchange(finger.beneath, {}), PointerKind::Up, finger.event);
}

void PointerEvents::Dispatch() {
    constexpr float kLongestLook = 0.1f;    // what comes during a standstill is seen only after it
    // A frame of 3 seconds counts as 0.1 here, so a standstill hardly uses up the time for a
    // double tap.
    m_watched += std::min(m_time->RealDelta(), kLongestLook);
    for (const Touch& touch : std::vector<Touch>(m_touches->All())) {    // handlers may feed others
        Finger& finger = FindFinger(touch.finger);
        PointerEvent& event = finger.event;
        if (touch.phase == TouchPhase::Began) event = {.finger = touch.finger, .position = touch.position};
        event.delta = touch.position - event.position;
        event.position = touch.position;
        if (touch.phase == TouchPhase::Began) Press(finger);
        // Before Lift, so that a finger that moved and was lifted in one frame still drags its
        // last bit.
        if (event.delta != Vec2(0)) Drag(finger);
        if (touch.phase >= TouchPhase::Ended) Lift(finger, touch.phase == TouchPhase::Canceled);
    }
    if (m_touches->Wheel() != 0) Scroll();
}

// Fingers are never removed, so that the last tap outlives the lift. Each has its own allocation,
// because a handler can add one through PassOn while Dispatch holds a reference to another.
PointerEvents::Finger& PointerEvents::FindFinger(int id) {
    for (const std::unique_ptr<Finger>& finger : m_fingers)
        if (finger->event.finger == id) return *finger;
    Finger& finger = *m_fingers.emplace_back(std::make_unique<Finger>());
    finger.event.finger = id;
    return finger;
}

// At the first one that listens to taps, unless something that doesn't lies before it. Panes don't count.
PointerEvents::Aim PointerEvents::AimAt(const std::vector<PointerHit>& hits) {
    const auto isClear = [](const std::unique_ptr<Component>& component) {
        const PointerHandler* handler = AsHandler(*component, PointerKind::Click);
        return handler && handler->IsClear();
    };
    // Once a clear pane has been passed, hits that handle no Click are skipped too. Before that,
    // such a hit ends the search: the aim then has an area but no object.
    bool isBeneath = false;
    for (const PointerHit& hit : hits) {
        Object* object = FindHandler(hit.object, PointerKind::Click);
        if (object && std::ranges::any_of(object->Components(), isClear)) {
            isBeneath = true;
        } else if (object || !isBeneath) {
            // The hit may be a label inside a button; the button's own area is wanted, and the
            // label's serves only if the button isn't among the hits.
            const PointerHit* whole = FindBy(hits, object, &PointerHit::object);
            return {object, whole ? whole->area : hit.area};
        }
    }
    return {};
}

// Whether something else has come since the last tap to where that one was, too soon to be meant.
bool PointerEvents::MeansWhatIsGone(const Finger& finger) const {
    const Finger::Tap& last = finger.lastTap;
    if (m_watched > last.until || !IsSamePlace(finger.event.position, last.place)) return false;
    const Aim now = AimAt(HitAll(last.place));
    // A tap is dropped if nothing there takes taps now, or if another object does whose area
    // differs by 2 pixels or more in position or size.
    return !now.object || (!(now.object == last.aim.object) && !StandsLike(now.area, last.aim.area));
}

bool PointerEvents::IsSamePlace(Vec2 a, Vec2 b) const {
    // With the default threshold of 10 this allows 30 pixels.
    return glm::distance(a, b) <= static_cast<float>(3 * m_dragThreshold);    // half a centimetre
}

void PointerEvents::Press(Finger& finger) {
    PointerEvent& event = finger.event;
    const std::vector<PointerHit> hits = HitAll(event.position);
    event.pressPosition = event.position;
    event.hit = hits.empty() ? nullptr : hits.front().object;
    // Who handles Down comes first. If that object doesn't handle Click, no Click follows, because
    // Lift compares the object it finds with this one.
    Object* pressed = FindHandler(event.hit, PointerKind::Down);
    if (!pressed) pressed = FindHandler(event.hit, PointerKind::Click);
    finger.aim = AimAt(hits);
    finger.canClick = pressed && !MeansWhatIsGone(finger);
    finger.pressed = finger.canClick ? pressed : nullptr;
    finger.dragged = FindHandler(event.hit, PointerKind::Drag);
    SendTo(finger.pressed, PointerKind::Down, event);
    SendTo(finger.dragged, PointerKind::PotentialDrag, event);
    event.hit = nullptr;    // it may be gone in the next frame
}

void PointerEvents::Drag(Finger& finger) {
    PointerEvent& event = finger.event;
    if (!event.isDragging) {
        const auto threshold = static_cast<float>(m_dragThreshold);
        // Measured from the press, not from the last frame, so slow movements add up.
        if (!finger.dragged || glm::distance(event.position, event.pressPosition) < threshold) return;
        // Each refusal passes the drag to the next handler above, which first gets the
        // PotentialDrag it missed at the press. If none is left, or the object has gone, the
        // reference is empty and this touch drags nothing more.
        for (;;) {    // until one follows
            event.isRefused = false;
            SendTo(finger.dragged, PointerKind::DragBegin, event);
            if (!event.isRefused || !finger.dragged) break;
            finger.dragged = FindHandler(finger.dragged->Parent(), PointerKind::Drag);
            SendTo(finger.dragged, PointerKind::PotentialDrag, event);
        }
        if (!finger.dragged) return;
        event.isDragging = true;
        // An object that drags itself keeps its press, and can still get a Click when the finger
        // is lifted over it.
        if (!(finger.pressed == finger.dragged)) {
            SendUp(finger);
            finger.pressed = {};
            finger.canClick = false;
        }
    }
    // The first Drag carries only this frame's delta; the way up to the threshold is in position
    // and pressPosition.
    SendTo(finger.dragged, PointerKind::Drag, event);
}

void PointerEvents::Lift(Finger& finger, bool isCanceled) {
    PointerEvent& event = finger.event;
    const std::vector<PointerHit> hits = HitAll(event.position);
    event.hit = hits.empty() ? nullptr : hits.front().object;
    // Asked before Up: a button may move what lies under the finger.
    const ObjRef<Object> released = FindHandler(event.hit, PointerKind::Click);
    SendUp(finger);
    // A canceled touch still sends Up and DragEnd, so that handlers can finish, but neither a
    // Click nor the start of a double tap.
    finger.canClick &= !isCanceled;
    if (finger.canClick && finger.aim.object && IsSamePlace(event.position, event.pressPosition))
        finger.lastTap = {finger.aim, event.pressPosition, m_watched + doubleTap};
    if (finger.canClick && released && released == finger.pressed)
        SendTo(released, PointerKind::Click, event);
    if (event.isDragging) SendTo(finger.dragged, PointerKind::DragEnd, event);
    event.isDragging = false;
    event.hit = nullptr;
    finger.pressed = finger.dragged = {};
}

void PointerEvents::Scroll() {
    for (const std::unique_ptr<Finger>& finger : m_fingers)
        finger->lastTap = {};    // one looks before one turns
    // An event of its own, so that a finger that is down keeps its state.
    PointerEvent event{.position = m_touches->MousePosition(), .wheel = m_touches->Wheel()};
    event.pressPosition = event.position;
    const std::vector<PointerHit> hits = HitAll(event.position);
    if (hits.empty()) return;
    event.hit = hits.front().object;
    Send(event.hit, PointerKind::Scroll, event);
}
