/*
 * Moves a porter along its leg and slows it after a stun. The arrived flag stays up until Restart,
 * which also swaps loaded and empty.
 */
#include "economy/mines/Ship.h"

#include <algorithm>

Ship::Ship(float distance, float speedMultiplier, ItemCollection cargo)
    : m_distance(distance), m_globalShipSpeedMultiplier(speedMultiplier), m_cargo(std::move(cargo)) {}

void Ship::Update(float deltaTime, float shipSpeed) {
    m_distanceTraveled += CurrentSpeedMultiplier() * shipSpeed * m_globalShipSpeedMultiplier * deltaTime;
    // On a leg of 10, a porter at 12 has arrived and starts the next leg at 2.
    if (m_distanceTraveled >= m_distance) {
        m_hasArrived = true;
        m_distanceTraveled -= m_distance;
    }
    if (m_stunRemainingSeconds == 0 && m_stunReboundSeconds == 0) return;
    m_stunRemainingSeconds = std::max(0.0f, m_stunRemainingSeconds - deltaTime);
    // The step in which the stun ends counts for the recovery as a whole.
    if (m_stunRemainingSeconds == 0) m_stunReboundSeconds = std::max(0.0f, m_stunReboundSeconds - deltaTime);
}

void Ship::Restart() {
    m_hasArrived = false;
    m_hasCargo = !m_hasCargo;
}

void Ship::Stun() {
    // Another tap refills the times instead of adding to them.
    m_stunRemainingSeconds = std::max(m_stunRemainingSeconds, STUN_PAUSE_SECONDS);
    m_stunReboundSeconds = std::max(m_stunReboundSeconds, STUN_REBOUND_SECONDS);
}

float Ship::CurrentSpeedMultiplier() const {
    if (m_stunRemainingSeconds > 0) return 0;
    // With 0.3 of the 0.6 seconds left, the porter walks at half speed.
    return m_stunReboundSeconds > 0 ? 1 - m_stunReboundSeconds / STUN_REBOUND_SECONDS : 1;
}
