/*
 * Records full-screen draws that read one picture through a shared shader slot and write another.
 * Two copies of one material serve them: one covers the target, the other gets its rectangle from
 * DrawFinal. The caller executes the list.
 */
#include "scene/pipeline/PostFXDraw.h"

#include <algorithm>

namespace {
const Uniform kSource("_PostFXSource"), kCameraRect("_CameraRect");
}

PostFXDraw::PostFXDraw(const std::string& shader) {
    m_material.shader = shader;
    m_material.state = {.cull = DrawState::Cull::None, .testsDepth = false, .writesDepth = false};
    m_material.values.Set(kCameraRect, Vec4(0, 0, 1, 1));
    m_material.hasValues = true;
    m_placed = m_material;
}

void PostFXDraw::Draw(CommandList& commands, const Surface& from, const Surface& to, Pass pass) const {
    commands.SetTexture(kSource, from);
    Draw(commands, to, pass);
}

void PostFXDraw::Draw(CommandList& commands, const Surface& to, Pass pass) const {
    commands.SetTarget(to);
    commands.DrawFullScreen(m_material, static_cast<int>(pass));
}

void PostFXDraw::Create(CommandList& commands, Uniform from, Uniform to, IVec2 size, Pass pass) const {
    // Shares of a small size can round down to 0, which is no size for a texture: 3 / 4 gives 0,
    // so 1 is taken.
    commands.GetTemporary(to, {.width = std::max(size.x, 1),
                               .height = std::max(size.y, 1),
                               .format = TextureInfo::Format::Rgba16F});
    Draw(commands, from, to, pass);
}

void PostFXDraw::CreateDrawRelease(CommandList& commands, const char* from, const char* to, IVec2 size,
                                   Pass pass) const {
    commands.GetTemporary(to, {.width = std::max(size.x, 1), .height = std::max(size.y, 1)});
    Draw(commands, from, to, pass);
    commands.Release(from);
}

void PostFXDraw::DrawFinal(CommandList& commands, const Surface& from, const Surface& to, const Rect& part,
                           Pass pass) {
    // The part's centre and scale, on a target that runs from -1 to 1. For the right half, x and
    // width are 0.5: the centre is 0.5 + 1 - 1 = 0.5, the scale 0.5. The whole target gives 0, 0,
    // 1, 1.
    m_placed.values.Set(kCameraRect, Vec4(part.width + 2 * part.x - 1, part.height + 2 * part.y - 1,
                                          part.width, part.height));
    commands.SetTexture(kSource, from);
    commands.SetTarget(to);
    commands.DrawFullScreen(m_placed, static_cast<int>(pass));
}
