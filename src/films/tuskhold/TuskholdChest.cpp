/*
 * Keeps the collider off from Start until EnableChest, which needs Start to have fetched it;
 * OpenChest doesn't look at the collider.
 */
#include "films/tuskhold/TuskholdChest.h"

#include "engine/input/Collider.h"
#include "screens/progression/chests/LootboxComponent.h"

FIELDS(TuskholdChest, Component, required(chest))

void TuskholdChest::Start() {
    m_collider = GetObject().Get<Collider>();
    m_collider->SetEnabled(false);
}

void TuskholdChest::EnableChest() { m_collider->SetEnabled(true); }
void TuskholdChest::OpenChest() { chest->PlayDrawNextCard(nullptr); }
