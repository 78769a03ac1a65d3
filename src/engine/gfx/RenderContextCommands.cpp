/*
 * Carries out a recorded list of rendering steps in order, handing each one to the Run overload
 * for its type. Steps name surfaces, which Find turns into textures; where a step draws or copies,
 * null stands for the screen. The steps share the pool of temporaries, the current target and the
 * shader values, so a step can depend on what earlier ones left behind.
 */
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"

#include <algorithm>

// The steps of command lists.

void RenderContext::Execute(const CommandList& commands) {
    for (const CommandList::Step& step : commands.m_commands)
        std::visit([this](const auto& one) { Run(one); }, step);
}

const RenderTexture* RenderContext::Find(const Surface& surface) const {
    if (surface.Texture()) return surface.Texture();
    for (const Temporary& temporary : m_temporaries)
        if (temporary.name && temporary.name == surface.Temporary()) return temporary.texture.get();
    return nullptr;
}

void RenderContext::Run(const CommandList::GetStep& step) {
    // Releasing first keeps a name on one temporary at most, and lets the same texture be taken
    // again straight away if it fits.
    Run(CommandList::ReleaseStep{step.name});
    for (Temporary& temporary : m_temporaries)
        if (!temporary.name && temporary.texture->Info() == step.info &&
            temporary.texture->HasDepth() == step.hasDepth) {
            temporary.name = step.name;
            temporary.usedIn = m_world->Frame();
            return m_values.SetTexture(step.name, temporary.texture->Texture());
        }
    m_temporaries.push_back({std::make_unique<RenderTexture>(*m_device, step.info, step.hasDepth),
                             std::optional(step.name), m_world->Frame()});
    m_values.SetTexture(step.name, m_temporaries.back().texture->Texture());
}

void RenderContext::Run(const CommandList::ReleaseStep& step) {
    for (Temporary& temporary : m_temporaries)
        if (temporary.name == step.name) temporary.name = std::nullopt;
}

void RenderContext::Run(const CommandList::TargetStep& step) {
    const RenderTexture* texture = Find(step.target);
    const IVec2 size = texture ? texture->Size() : m_device->Size();
    // The old target is resolved before it is forgotten, so that later steps can read what was
    // drawn into it. A texture with many samples would otherwise still show its former content.
    if (m_drawnTexture) m_drawnTexture->Resolve();
    m_drawnTexture = texture;
    if (step.target.Texture()) ++m_picturesDrawn;
    SetTarget(texture ? texture->Target() : 0,
              {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)});
}

void RenderContext::Run(const CommandList::ClearStep& step) { Clear(step.color, step.depth); }

void RenderContext::Run(const CommandList::FullScreenStep& step) {
    if (Use(*step.material, step.pass)) m_device->DrawFullScreen();
}

void RenderContext::Run(const CommandList::CopyStep& step) {
    const RenderTexture *from = Find(step.from), *to = Find(step.to);
    // The copy reads the resolved picture, which lags behind while the texture is still the one
    // being drawn to.
    if (from && from == m_drawnTexture) from->Resolve();
    m_device->Copy(from ? from->Source() : 0, to ? to->Target() : 0);
    m_device->SetTarget(m_target, m_viewport);
}

void RenderContext::Run(const CommandList::SetStep& step) { m_values.Take(step.name, step.value); }

void RenderContext::Run(const CommandList::TextureStep& step) {
    if (const RenderTexture* texture = Find(step.texture)) m_values.SetTexture(step.name, texture->Texture());
}

void RenderContext::Run(const CommandList::KeywordStep& step) {
    m_shaders->SwitchKeyword(step.keyword, step.on);
}

void RenderContext::Run(const CommandList::SampleStep& step) {
    using Clock = std::chrono::steady_clock;
    const int drawCalls = m_device->ThisFrame().drawCalls;
    if (!step.name.empty()) {
        m_openSamples.push_back({step.name, drawCalls, Clock::now()});
    } else if (!m_openSamples.empty()) {
        // Samples nest, and an empty name closes the innermost. Opened at 10 draw calls and closed
        // at 25 it reports 15, those of inner samples included. A close with nothing open is
        // ignored.
        const OpenSample& open = m_openSamples.back();
        const std::chrono::duration<double, std::milli> time = Clock::now() - open.start;
        m_samples.push_back({open.name, drawCalls - open.drawCalls, time.count()});
        m_openSamples.pop_back();
    }
}
