/*
 * Remembers what OpenGL was last told and calls it again only for a difference. This works only
 * while the record is right, so the constructor states all drawing state once, and the Forget
 * methods drop the name of a deleted object, which OpenGL may hand out again. Write masks would
 * stop a clear and the scissor would crop a blit, so Clear and Blit get these out of their way
 * first.
 */
#include "engine/gfx/gles/GlesState.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace {
void Switch(GLenum what, bool on) { on ? glEnable(what) : glDisable(what); }

void SetBlend(DrawState::Blend blend) {
    Switch(GL_BLEND, blend != DrawState::Blend::Opaque);
    // The target's own alpha stays whole: captured frames are drawn again.
    switch (blend) {
        case DrawState::Blend::Opaque:
            break;
        case DrawState::Blend::Alpha:
            // Alpha has factors of its own: 0.25 drawn over 1 gives 0.25 + 0.75 = 1. With the
            // colour's factors it would be 0.0625 + 0.75, and the target would turn translucent.
            return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        case DrawState::Blend::Premultiplied:
            return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        case DrawState::Blend::Additive:
            return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    }
}
}    // namespace

GlesState::GlesState() {
    // Rows are packed without padding: a one-byte texture 3 wide has 3 bytes a row, where the
    // default alignment of 4 would expect a fourth.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glDisable(GL_DITHER);
    Apply({}, true);
}

void GlesState::Apply(const DrawState& state, bool all) {
    if (!all && state == m_state) return;
    if (all || state.blend != m_state.blend) SetBlend(state.blend);
    if (all || state.cull != m_state.cull) {
        Switch(GL_CULL_FACE, state.cull != DrawState::Cull::None);
        glCullFace(state.cull == DrawState::Cull::Front ? GL_FRONT : GL_BACK);
    }
    // Depth can only be written where it is tested.
    if (all || state.testsDepth != m_state.testsDepth) {
        glEnable(GL_DEPTH_TEST);
        glDepthFunc(state.testsDepth ? GL_LEQUAL : GL_ALWAYS);
    }
    if (all || state.writesDepth != m_state.writesDepth) glDepthMask(state.writesDepth);
    if (all || state.writesColor != m_state.writesColor) {
        const GLboolean on = state.writesColor;
        glColorMask(on, on, on, on);
    }
    if (all || state.slopeBias != m_state.slopeBias) {
        Switch(GL_POLYGON_OFFSET_FILL, state.slopeBias != 0);
        glPolygonOffset(state.slopeBias, 0);
    }
    if (all || state.scissor != m_state.scissor) {
        // A scissor without width stands for none.
        Switch(GL_SCISSOR_TEST, state.scissor.width > 0);
        glScissor(static_cast<GLint>(state.scissor.x), static_cast<GLint>(state.scissor.y),
                  static_cast<GLsizei>(state.scissor.width), static_cast<GLsizei>(state.scissor.height));
    }
    m_state = state;
}

void GlesState::Clear(const Color* color, const float* depth) {
    GLbitfield what = 0;
    if (color) {
        glClearColor(color->r, color->g, color->b, color->a);
        // The opened mask is recorded, so the next Set closes it again if its state asks for that.
        if (!m_state.writesColor) glColorMask(true, true, true, true);
        m_state.writesColor = true;
        what |= GL_COLOR_BUFFER_BIT;
    }
    if (depth) {
        glClearDepthf(*depth);
        if (!m_state.writesDepth) glDepthMask(true);
        m_state.writesDepth = true;
        what |= GL_DEPTH_BUFFER_BIT;
    }
    glClear(what);
}

void GlesState::BindTexture(int unit, uint32_t kind, uint32_t name) {
    // This comes before the early return: callers go on to fill the texture through the active
    // unit, which must be this one even if the texture is bound there already.
    if (m_unit != unit) glActiveTexture(GL_TEXTURE0 + unit);
    m_unit = unit;
    if (m_textures[unit] == name && name != 0) return;
    glBindTexture(name ? kind : GL_TEXTURE_2D, name);    // none has no kind
    m_textures[unit] = name;
}

void GlesState::ForgetTexture(uint32_t name) {
    std::replace(std::begin(m_textures), std::end(m_textures), name, 0u);
}

void GlesState::BindVertices(uint32_t name) {
    if (m_vertices != name) glBindVertexArray(name);
    m_vertices = name;
}

void GlesState::ForgetVertices(uint32_t name) {
    // OpenGL falls back to 0 when the bound vertex array is deleted, and the record follows.
    if (m_vertices == name) m_vertices = 0;
}

void GlesState::BindTargets(uint32_t read, uint32_t drawn) {
    if (m_readTarget != read) glBindFramebuffer(GL_READ_FRAMEBUFFER, read);
    if (m_drawnTarget != drawn) glBindFramebuffer(GL_DRAW_FRAMEBUFFER, drawn);
    m_readTarget = read;
    m_drawnTarget = drawn;
}

void GlesState::ForgetTarget(uint32_t name) {
    if (m_readTarget == name) m_readTarget = 0;
    if (m_drawnTarget == name) m_drawnTarget = 0;
}

void GlesState::Blit(const Edges& from, const Edges& to, uint32_t what, uint32_t filter) {
    // Lifted and put back around the copy, so m_state is still true afterwards and needs no
    // change.
    if (m_state.scissor.width) glDisable(GL_SCISSOR_TEST);
    glBlitFramebuffer(from.left, from.bottom, from.right, from.top, to.left, to.bottom, to.right, to.top,
                      what, filter);
    if (m_state.scissor.width) glEnable(GL_SCISSOR_TEST);
}
