/*
 * Runs one bar for all builders: the first to call Build starts it, later ones just join, and
 * Finish puts finalBuilding in the site's place.
 */
#include "films/tuskhold/TuskholdCS.h"

#include "films/tuskhold/TuskholdMotions.h"
#include "films/tuskhold/TuskholdUnit.h"

FIELDS(TuskholdCS, Component, required(finalBuilding), required(buildSlider))

void TuskholdCS::OnSwitchOn() {
    buildSlider->SetActive(false);
    tuskhold::Drop(GetObject());
}

void TuskholdCS::Build(TuskholdUnit& unit) {
    constexpr float kSeconds = 2.1f;
    if (IsFinished()) return unit.Idle();
    m_builders.push_back(&unit);
    if (m_builders.size() == 1) tuskhold::FillBar(*buildSlider, kSeconds, [this] { Finish(); });
}

void TuskholdCS::Finish() {
    GetObject().SetActive(false);
    finalBuilding->SetActive(true);
    // The list is emptied first, so a next round would again start with a first builder.
    for (TuskholdUnit* builder : std::exchange(m_builders, {}))
        if (!builder->IsWalking()) builder->Idle();    // else he was called away meanwhile
}
