#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class BaseToggle;
class RenderController;
class RenderWorld;

// Switches to try out what popups do to the scene behind them.
class PauseRendering : public Component {
public:
    void PauseRender(bool paused);    // the last picture stands still, sharp
    void Blur(bool blurred);          // of the living scene

protected:
    void OnCreate() override;
    void OnSwitchOff() override;

private:
    BaseToggle* m_pauseToggle = nullptr;
    BaseToggle* m_blurToggle = nullptr;
    bool m_isPaused = false;
    Injected<RenderController> m_rendering;
    Injected<RenderWorld> m_world;

    HAS_FIELDS(PauseRendering);
};
