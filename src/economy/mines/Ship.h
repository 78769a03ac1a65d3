#pragma once

#include "data/ItemCollection.h"

// The porter of one mine. It walks empty to the mine and loaded to the camp, and begins at the camp. A tap
// stuns it for a moment.
class Ship {
public:
    static constexpr float STUN_PAUSE_SECONDS = 0.4f;
    static constexpr float STUN_REBOUND_SECONDS = 0.6f;

    // The distance is that of one leg, the multiplier holds for every porter.
    Ship(float distance, float speedMultiplier, ItemCollection cargo);

    // Walks on. At the end of a leg it has arrived; what is left of the way belongs to the next one.
    void Update(float deltaTime, float shipSpeed);
    bool HasArrived() const { return m_hasArrived; }
    void Restart();    // turns round, loaded or not

    void Stun();
    float CurrentSpeedMultiplier() const;    // 0 while stunned, then rising to 1
    float DistanceTraveledPercentage() const { return m_distanceTraveled / m_distance; }    // of this leg

    bool HasCargo() const { return m_hasCargo; }    // on the way to the camp, however little was loaded
    const ItemCollection& Cargo() const { return m_cargo; }
    ItemCollection& Cargo() { return m_cargo; }
    void ClearCargo() { m_cargo.SetEveryItemToZero(); }

private:
    float m_distance;
    float m_globalShipSpeedMultiplier;
    float m_distanceTraveled = 0;
    ItemCollection m_cargo;
    bool m_hasCargo = false;
    bool m_hasArrived = false;
    float m_stunRemainingSeconds = 0, m_stunReboundSeconds = 0;
};
