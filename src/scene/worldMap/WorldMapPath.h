#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The way to a chapter from the one before, dash by dash.
class WorldMapPath : public Component {
public:
    void StartPathAnimation();    // from nothing

private:
    void Show(float share);

    std::vector<Object*> m_dashes;    // in the order in which they are walked
    Injected<Tweens> m_tweens;

    HAS_FIELDS(WorldMapPath);
};
