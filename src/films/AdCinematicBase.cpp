/*
 * Collects the steps that CreateScript adds through Do, then gives the player a copy of them with
 * the time scale.
 */
#include "films/AdCinematicBase.h"

#include "films/AdCinematicPlayer.h"

FIELDS(AdCinematicBase, Component, required(m_cinematicPlayer))

bool AdCinematicBase::IsPlaying() const { return m_cinematicPlayer->IsPlaying(); }

void AdCinematicBase::Do(std::function<void()> action, float delay) {
    m_cinematic.push_back({std::move(action), delay});
}

void AdCinematicBase::Start() {
    // Without this a second start would append the script to itself.
    m_cinematic.clear();
    CreateScript();
    m_cinematicPlayer->Play(m_cinematic, Timescale());
}
