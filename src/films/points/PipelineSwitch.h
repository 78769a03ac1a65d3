#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class BaseToggle;
class RenderPipeline;

ENUM(PipelineChoice, Usual, Deprecated)

// Lets the older pipeline draw, to compare the two.
class PipelineSwitch : public Component {
public:
    // False where the game draws by neither.
    static bool Choose(RenderPipeline& usual, PipelineChoice choice);

protected:
    void OnCreate() override;
    void OnSwitchOff() override;

private:
    void Choose(PipelineChoice choice);

    BaseToggle* m_oldToggle = nullptr;
    Object* m_unsupported = nullptr;    // only shown with the older one: what that can't draw
    Injected<RenderPipeline> m_pipeline;

    HAS_FIELDS(PipelineSwitch);
};
