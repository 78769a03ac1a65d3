#pragma once

#include "engine/gfx/Device.h"

// What OpenGL has been told, so that nothing is said twice. Whoever binds or deletes something says it here.
// Names and kinds are OpenGL's own.
class GlesState {
public:
    GlesState();

    void Set(const DrawState& state) { Apply(state, false); }
    void Clear(const Color* color, const float* depth);

    void BindTexture(int unit, uint32_t kind, uint32_t name);
    void ForgetTexture(uint32_t name);

    void BindVertices(uint32_t name);
    void ForgetVertices(uint32_t name);

    void BindTarget(uint32_t name) { BindTargets(name, name); }
    void BindTargets(uint32_t read, uint32_t drawn);
    void ForgetTarget(uint32_t name);
    uint32_t Target() const { return m_drawnTarget; }
    // Copies between the bound targets, unhindered by the scissor.
    struct Edges {
        int left, bottom, right, top;
    };
    void Blit(const Edges& from, const Edges& to, uint32_t what, uint32_t filter);

    FrameStats frame;    // what this one has cost so far

private:
    void Apply(const DrawState& state, bool all);

    DrawState m_state;
    uint32_t m_readTarget = 0, m_drawnTarget = 0, m_vertices = 0;
    uint32_t m_textures[16] = {};    // by unit
    int m_unit = 0;
};
