/*
 * Hands drawing over to an older pipeline and back, as a toggle says, and shows a notice while the
 * older one is chosen.
 */
#include "films/points/PipelineSwitch.h"

#include "presentation/widgets/BaseToggle.h"
#include "scene/pipeline/VantorRenderPipeline.h"
#include "scene/pipeline/earlier/VantorRenderPipelineDeprecated.h"

FIELDS(PipelineSwitch, Component, required(m_oldToggle), required(m_unsupported))

bool PipelineSwitch::Choose(RenderPipeline& usual, PipelineChoice choice) {
    auto* pipeline = dynamic_cast<VantorRenderPipeline*>(&usual);
    if (!pipeline) return false;
    const bool isOld = choice == PipelineChoice::Deprecated;
    // A null pointer means that nobody stands in, so the usual pipeline draws again.
    pipeline->StandAside(isOld ? std::make_unique<VantorRenderPipelineDeprecated>() : nullptr);
    return true;
}

void PipelineSwitch::Choose(PipelineChoice choice) {
    Choose(*m_pipeline, choice);
    m_unsupported->SetActive(choice == PipelineChoice::Deprecated);
}

void PipelineSwitch::OnCreate() {
    m_oldToggle->ResetToggleListener(
        [this](bool on) { Choose(on ? PipelineChoice::Deprecated : PipelineChoice::Usual); });
}

void PipelineSwitch::OnSwitchOff() {
    // This is the static form, which changes the pipeline but leaves m_unsupported as it is.
    if (m_oldToggle->IsOn()) Choose(*m_pipeline, PipelineChoice::Usual);    // the next scene knows no switch
}
