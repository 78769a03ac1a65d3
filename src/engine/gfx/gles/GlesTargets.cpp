/*
 * Makes framebuffers out of textures, and copies and reads them. Id 0 is the camera target, kept
 * apart from the window that BindWindow binds. If it has several samples a pixel, a second, plain
 * target goes with it, and Copy, Read and ScreenPicture reach it through GetReadable, which
 * refreshes it first. Making, copying and reading change what is bound, so Bind has to come after
 * them and before drawing.
 */
#include "engine/gfx/gles/GlesTargets.h"

#include "engine/base/Log.h"
#include "engine/gfx/gles/GlesState.h"
#include "engine/gfx/gles/GlesTextures.h"

#include <GLES3/gl3.h>

#include <cstring>

TargetId GlesTargets::Make(TextureId color, TextureId depth) {
    Target target{.hasColor = color != 0};
    glGenFramebuffers(1, &target.name);
    m_state.BindTarget(target.name);
    // Either id may be 0, for a target without that part. The size comes from the last part
    // attached, so from the depth if there is one.
    for (const auto& [id, point] : {std::pair{color, GL_COLOR_ATTACHMENT0}, {depth, GL_DEPTH_ATTACHMENT}}) {
        if (id == 0) continue;
        const GlesTexture& texture = m_textures[id];
        target.size = {texture.info.width, texture.info.height};
        if (texture.kind == GL_RENDERBUFFER)
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, point, GL_RENDERBUFFER, texture.name);
        else if (texture.kind == GL_TEXTURE_2D_ARRAY)
            glFramebufferTextureLayer(GL_FRAMEBUFFER, point, texture.name, 0, 0);
        else
            glFramebufferTexture2D(GL_FRAMEBUFFER, point, GL_TEXTURE_2D, texture.name, 0);
    }
    // Without colour, as for a depth-only pass, OpenGL is told that no colour is written or read.
    if (!target.hasColor) {
        const GLenum none = GL_NONE;
        glDrawBuffers(1, &none);
        glReadBuffer(GL_NONE);
    }
    if (const GLenum status = glCheckFramebufferStatus(GL_FRAMEBUFFER); status != GL_FRAMEBUFFER_COMPLETE)
        LogError<Device>(nullptr, "A target of {} x {} can't be drawn into ({:#x})", target.size.x,
                         target.size.y, status);
    return m_targets.Add(target);
}

void GlesTargets::Free(TargetId id) {
    if (const std::optional<Target> target = m_targets.Take(id)) {
        glDeleteFramebuffers(1, &target->name);
        m_state.ForgetTarget(target->name);
    }
}

void GlesTargets::FreeAll() {
    FreeScreen();
    for (TargetId id = 1; id < m_targets.Size(); ++id) Free(id);
}

void GlesTargets::ResizeScreen(IVec2 size, int samples) {
    FreeScreen();
    const TextureInfo color{
        .width = size.x, .height = size.y, .filter = TextureInfo::Filter::Nearest, .samples = samples};
    TextureInfo depth = color, plain = color;
    depth.format = TextureInfo::Format::Depth;
    plain.samples = 1;
    m_screenColor = m_textures.Make(color);
    m_screenDepth = m_textures.Make(depth);
    m_screenTarget = Make(m_screenColor, m_screenDepth);
    // A copy of the table's entry, from which Get answers id 0. It has to be taken anew whenever
    // the screen's target is remade.
    m_screen = m_targets[m_screenTarget];
    // With one sample the colour is an ordinary texture and can be read directly. More make it a
    // renderbuffer, which no shader can sample, hence the plain texture below.
    if (samples == 1) return;
    m_plainColor = m_textures.Make(plain);
    m_plainTarget = Make(m_plainColor, 0);
}

void GlesTargets::FreeScreen() {
    // The plain handles go back to 0 because the next screen may have one sample and make none;
    // GetReadable and ScreenPicture take a handle other than 0 to mean there is one.
    Free(std::exchange(m_plainTarget, 0));
    m_textures.Free(std::exchange(m_plainColor, 0));
    Free(m_screenTarget);
    m_textures.Free(m_screenColor);
    m_textures.Free(m_screenDepth);
}

TextureId GlesTargets::ScreenPicture() {
    // Called for what it does: it brings the samples together now. That leaves the plain target
    // bound, so the caller has to bind its own again before drawing.
    GetReadable(0);
    return m_plainTarget ? m_plainColor : m_screenColor;
}

void GlesTargets::BindWindow() {
    m_state.BindTarget(0);
    glViewport(0, 0, m_screen.size.x, m_screen.size.y);
}

void GlesTargets::Bind(TargetId id, const Rect& viewport) {
    m_state.BindTarget(Get(id).name);
    glViewport(static_cast<GLint>(viewport.x), static_cast<GLint>(viewport.y),
               static_cast<GLsizei>(viewport.width), static_cast<GLsizei>(viewport.height));
}

void GlesTargets::Copy(TargetId from, TargetId to, bool smooth) {
    const Target& source = GetReadable(from);
    const Target& destination = Get(to);
    CopyWhole(source, destination.name, destination.size, smooth);
}

void GlesTargets::CopyWhole(const Target& from, uint32_t to, IVec2 size, bool smooth) {
    m_state.BindTargets(from.name, to);
    // At equal sizes each pixel lands on exactly one other, so smoothing has nothing to do.
    m_state.Blit({0, 0, from.size.x, from.size.y}, {0, 0, size.x, size.y}, GL_COLOR_BUFFER_BIT,
                 smooth && from.size != size ? GL_LINEAR : GL_NEAREST);
    m_state.BindTarget(to);
}

void GlesTargets::CopyArea(TargetId from, TargetId to, const Rect& area, Device::Part part) {
    // The far edges are cut to whole pixels after adding: x 10.6 and width 4.6 end at 15, not at
    // 10 + 4 = 14.
    const GlesState::Edges edges{
        .left = static_cast<GLint>(area.x),
        .bottom = static_cast<GLint>(area.y),
        .right = static_cast<GLint>(area.x + area.width),
        .top = static_cast<GLint>(area.y + area.height),
    };
    // The screen is read here directly and not through its plain target, which has no depth.
    // OpenGL allows this with many samples only if both rectangles are the same, and depth only
    // unsmoothed.
    m_state.BindTargets(Get(from).name, Get(to).name);
    m_state.Blit(edges, edges, part == Device::Part::Color ? GL_COLOR_BUFFER_BIT : GL_DEPTH_BUFFER_BIT,
                 GL_NEAREST);
    m_state.BindTarget(Get(to).name);
}

Picture GlesTargets::Read(TargetId id) {
    const Target& target = GetReadable(id);
    if (!target.hasColor) return {};
    Picture picture{.width = target.size.x, .height = target.size.y};
    const size_t row = static_cast<size_t>(picture.width) * 4;
    std::vector<uint8_t> upsideDown(row * picture.height);
    m_state.BindTarget(target.name);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
    picture.pixels.resize(upsideDown.size());
    // OpenGL gives the bottom row first, a Picture gets the top one first: of three rows, row 0
    // comes from row 2.
    for (int y = 0; y < picture.height; ++y)
        std::memcpy(&picture.pixels[row * y], &upsideDown[row * (picture.height - 1 - y)], row);
    return picture;
}

// The camera target's many samples can't be read: they are brought together first. Nor can anybody copy into
// them, only draw.
const GlesTargets::Target& GlesTargets::GetReadable(TargetId id) {
    if (id != 0 || !m_plainTarget) return Get(id);
    // Done at each call, since the screen may have been drawn into since the last one.
    CopyWhole(m_screen, m_targets[m_plainTarget].name, m_screen.size, false);
    return m_targets[m_plainTarget];
}
