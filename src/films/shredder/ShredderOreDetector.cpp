/*
 * Counts the deposits that its body meets, one up on entering and one down on leaving; other
 * bodies are ignored.
 */
#include "films/shredder/ShredderOreDetector.h"

#include "engine/physics/Body.h"
#include "films/shredder/DestructableOreDeposit.h"

#include <algorithm>

FIELDS(ShredderOreDetector, Component)

void ShredderOreDetector::OnCreate() {
    Body& body = GetObject().Add<Body>();
    m_subscriptions.Listen(body.onEntered, [this](const Body& other) { Count(other, 1); });
    m_subscriptions.Listen(body.onLeft, [this](const Body& other) { Count(other, -1); });
}

void ShredderOreDetector::Count(const Component& other, int change) {
    // The count stops at 0 if a leaving has no matching entry.
    if (other.GetObject().Get<DestructableOreDeposit>()) m_counter = std::max(m_counter + change, 0);
}
