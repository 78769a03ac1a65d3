/*
 * Connects two optional toggles with the rendering of the scene: one pauses and resumes it through
 * the render controller, the other sets the blur in the settings of the main camera.
 */
#include "core/RenderController.h"
#include "engine/base/Services.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/scene/Component.h"
#include "presentation/widgets/BaseToggle.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"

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
    // Remembers the last request, so that switching off resumes only what was paused here.
    bool m_isPaused = false;
    Injected<RenderController> m_rendering;
    Injected<RenderWorld> m_world;

    HAS_FIELDS(PauseRendering);
};

FIELDS(PauseRendering, Component, optional(m_pauseToggle), optional(m_blurToggle))

void PauseRendering::OnCreate() {
    // Either toggle may be left out of the scene; the methods can still be called directly.
    if (m_pauseToggle) m_pauseToggle->ResetToggleListener([this](bool on) { PauseRender(on); });
    if (m_blurToggle) m_blurToggle->ResetToggleListener([this](bool on) { Blur(on); });
}

void PauseRendering::OnSwitchOff() {
    if (m_isPaused) PauseRender(false);    // the next scene wants to be seen
}

void PauseRendering::PauseRender(bool paused) {
    m_isPaused = paused;
    if (paused)
        m_rendering->PauseRendering(false, false, nullptr);
    else
        m_rendering->ResumeRendering();
}

void PauseRendering::Blur(bool blurred) {
    // Looked up at each call, so the blur goes to whichever camera is the main one then. Without
    // one nothing happens.
    const Camera* camera = m_world->MainCamera();
    if (!camera) return;
    Object& eye = camera->GetObject();
    auto* drawing = eye.Get<VantorRenderPipelineCamera>();
    // The settings belong to this component, so a camera that lacks it gets one first, even to
    // turn the blur off.
    if (!drawing) drawing = &eye.Add<VantorRenderPipelineCamera>();
    drawing->Settings().blur = blurred;
}
