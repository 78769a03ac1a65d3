#pragma once

#include "engine/scene/Component.h"

class Label;

// Writes how many frames a second are drawn, for developers.
class FPSOverlayUpdater : public Component {
public:
    static void CreateFPSOverlay(Services& services);    // above everything, until the game ends

protected:
    void Update() override;

private:
    Label* target = nullptr;
    float m_deltaTime = 0;    // of a frame, smoothed

    HAS_FIELDS(FPSOverlayUpdater);
};
