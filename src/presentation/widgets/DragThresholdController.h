#pragma once

#include "engine/base/Services.h"

class Engine;
class PointerEvents;

// A finger trembles by millimetres, not by pixels: on dense screens it may move farther before it drags.
class DragThresholdController {
public:
    void Initialize();
    static int ThresholdFor(float dotsPerInch, int configured);    // 0 dots: nobody knows

private:
    Injected<Engine> m_engine;
    Injected<PointerEvents> m_pointerEvents;
};
