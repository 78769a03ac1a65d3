#pragma once

#include "engine/scene/Component.h"

// Lets the marker of a selected map object breathe between three quarters and five quarters of its size.
class MapObjectSelectionRing : public Component {
protected:
    void OnCreate() override { m_initialScale = LocalScale().x; }
    void OnSwitchOn() override { Breathe(); }
    void Update() override { Breathe(); }

private:
    void Breathe();
    float m_initialScale = 1;

    HAS_FIELDS(MapObjectSelectionRing);
};
