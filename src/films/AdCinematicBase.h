#pragma once

#include "engine/scene/Component.h"
#include "films/AdCinematicAction.h"

#include <vector>

class AdCinematicPlayer;

// The script of an advertisement: what happens in its scene, and when. It begins with the scene.
class AdCinematicBase : public Component {
public:
    bool IsPlaying() const;
    virtual float Timescale() const { return 1.4f; }    // of the whole game while it plays

protected:
    virtual void CreateScript() = 0;    // by Do and Delay, in the order of the video
    void Do(std::function<void()> action, float delay);
    void Delay(float seconds) { Do(nullptr, seconds); }

    void Start() override;

private:
    AdCinematicPlayer* m_cinematicPlayer = nullptr;
    std::vector<AdCinematicAction> m_cinematic;

    HAS_FIELDS(AdCinematicBase);
};
