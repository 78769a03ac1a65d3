#pragma once

#include "engine/scene/Component.h"
#include "films/AdCinematicAction.h"

#include <vector>

// Plays the script of an advertisement, the same way every time.
class AdCinematicPlayer : public Component {
public:
    // The whole game runs at that speed from now on, also once the script is over.
    void Play(std::vector<AdCinematicAction> script, float timescale);
    bool IsPlaying() const { return m_play.IsRunning(); }

private:
    RoutineHandle m_play;

    HAS_FIELDS(AdCinematicPlayer);
};
