/*
 * Implements the device on OpenGL ES by handing each call to the store for its kind of object,
 * while draws and frame counts come together here. The stores share m_state, where the counts of
 * the current frame are kept. Drawing goes to targets, and Present brings the screen's picture
 * into the window, unless the device has a context of its own, which shows nothing. A GL context
 * has to be current from the constructor on, since that already makes objects.
 */
#include "engine/gfx/gles/GlesMeshes.h"
#include "engine/gfx/gles/GlesPrograms.h"
#include "engine/gfx/gles/GlesState.h"
#include "engine/gfx/gles/GlesTargets.h"
#include "engine/gfx/gles/GlesTextures.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace {
constexpr int kScreenSamples = 4;    // smooth edges cost a graphics card next to nothing

// Copies the picture into the window. A driver that draws with the processor would compile its own way of
// copying anew at every start, but keeps what it has compiled for this.
constexpr std::string_view kShowVertex = R"(
out vec2 v_at;
void main() {
    v_at = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
    gl_Position = vec4(v_at * 2.0 - 1.0, 0.0, 1.0);
})";
constexpr std::string_view kShowFragment = R"(
uniform sampler2D _Screen;
in vec2 v_at;
out vec4 o_color;
void main() { o_color = texture(_Screen, v_at); })";

// Draws; everything that it draws with lies in the stores beside this file.
class GlesDevice final : public Device {
public:
    GlesDevice(IVec2 size, std::shared_ptr<void> ownContext) : m_ownContext(std::move(ownContext)) {
        // A vertex array without any attributes, for DrawFullScreen, whose corners come from the
        // program and not from buffers.
        glGenVertexArrays(1, &m_noVertices);
        Resize(size);
    }

    ~GlesDevice() override {
        if (m_ownContext) return;    // it takes everything with it, and another one may be current by now
        // A borrowed context lives on after the device, so its objects have to be freed one by
        // one, while it is current. Targets go before the textures that they are made of.
        m_targets.FreeAll();
        m_textures.FreeAll();
        m_meshes.FreeAll();
        m_programs.FreeAll();
        glDeleteVertexArrays(1, &m_noVertices);
    }

    bool Draws() const override { return true; }

    // Known software renderers give themselves away by name: a string with "llvmpipe" in it yields
    // false. If the driver returns no name, the empty string matches none of them and a card is
    // assumed. Resize chooses the number of samples by this.
    bool HasGraphicsCard() const override {
        const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        const std::string_view renderer = name ? name : "";
        constexpr std::string_view kSoftware[] = {"llvmpipe", "softpipe", "SwiftShader", "Software"};
        return std::none_of(std::begin(kSoftware), std::end(kSoftware),
                            [&](std::string_view one) { return renderer.find(one) != renderer.npos; });
    }

    TextureId MakeTexture(const TextureInfo& info) override { return m_textures.Make(info); }
    void Upload(TextureId id, int layer, const Rect& area, const void* pixels) override {
        m_textures.Upload(id, layer, area, pixels);
    }
    void UploadMipmapped(TextureId id, const Picture& picture) override {
        m_textures.UploadMipmapped(id, picture);
    }
    void FreeTexture(TextureId id) override { m_textures.Free(id); }
    void CopyLayers(TextureId from, TextureId to, int layers) override {
        m_textures.CopyLayers(from, to, layers);
    }
    int64_t PictureBytes() const override { return m_textures.PictureBytes(); }

    TargetId MakeTarget(TextureId color, TextureId depth) override { return m_targets.Make(color, depth); }
    void FreeTarget(TargetId id) override { m_targets.Free(id); }
    void Copy(TargetId from, TargetId to, bool smooth) override { m_targets.Copy(from, to, smooth); }
    void CopyArea(TargetId from, TargetId to, const Rect& area, Part part) override {
        m_targets.CopyArea(from, to, area, part);
    }

    ProgramId MakeProgram(std::string_view name, std::string_view vertex,
                          std::string_view fragment) override {
        return m_programs.Make(name, vertex, fragment);
    }
    std::span<const Uniform> UniformsOf(ProgramId id) const override { return m_programs.UniformsOf(id); }

    BufferId MakeBuffer(size_t bytes, const void* data, bool changesOften) override {
        return m_meshes.MakeBuffer(bytes, data, changesOften);
    }
    void ReplaceBuffer(BufferId id, size_t bytes, const void* data) override {
        m_meshes.ReplaceBuffer(id, bytes, data);
    }
    void FreeBuffer(BufferId id) override { m_meshes.FreeBuffer(id); }
    MeshId MakeMesh(std::span<const VertexStream> streams, BufferId indices, bool indicesAre32Bit) override {
        return m_meshes.Make(streams, indices, indicesAre32Bit);
    }
    void MoveStream(MeshId id, int stream, size_t offset) override {
        m_meshes.MoveStream(id, stream, offset);
    }
    void FreeMesh(MeshId id) override { m_meshes.Free(id); }

    void SetTarget(TargetId id, const Rect& viewport) override { m_targets.Bind(id, viewport); }
    void Clear(const Color* color, const float* depth) override { m_state.Clear(color, depth); }
    void UseProgram(ProgramId id) override { m_programs.Use(id); }
    void SetUniform(Uniform name, std::span<const float> values, int components) override {
        m_programs.Set(name, values, components);
    }
    void SetUniform(Uniform name, std::span<const Mat4> matrices) override { m_programs.Set(name, matrices); }
    void SetUniform(Uniform name, int value) override { m_programs.Set(name, value); }
    void SetTexture(Uniform name, int unit, TextureId texture) override {
        // The unit number goes to the program in use, so UseProgram has to come before. If the
        // store returns false for the name, the texture isn't bound either; uniform blocks are
        // handled alike.
        if (m_programs.SetTextureUnit(name, unit)) m_textures.Bind(unit, texture);
    }
    void SetUniformBlock(Uniform name, int slot, BufferId buffer, size_t offset, size_t bytes) override {
        if (m_programs.SetBlockSlot(name, slot)) m_meshes.BindBlock(slot, buffer, offset, bytes);
    }
    void SetState(const DrawState& state) override { m_state.Set(state); }

    void Draw(MeshId id, int firstIndex, int indexCount, int instances) override {
        // Without a program, or with nothing to draw, the call has no effect and isn't counted.
        if (!m_programs.IsInUse() || indexCount <= 0 || instances <= 0) return;
        // The shape belongs to the program, not to the mesh. Only GL_TRIANGLES adds to the
        // triangle count below: 36 indices and 10 instances make 120, while other shapes count as
        // a draw call alone.
        const GLenum shape = m_programs.Shape();
        if (!m_meshes.Draw(id, shape, firstIndex, indexCount, instances)) return;
        ++m_state.frame.drawCalls;
        if (shape == GL_TRIANGLES) m_state.frame.triangles += int64_t{indexCount} / 3 * instances;
    }

    void DrawFullScreen() override {
        if (!m_programs.IsInUse()) return;
        m_state.BindVertices(m_noVertices);
        // No buffer is read: the vertex stage has to make three corners from gl_VertexID. In
        // kShowVertex the ids 0, 1 and 2 give (-1, -1), (3, -1) and (-1, 3), a single triangle
        // that reaches beyond the window on two sides and covers all of it, with v_at running from
        // 0 to 1 across the visible part.
        glDrawArrays(GL_TRIANGLES, 0, 3);
        ++m_state.frame.drawCalls;
        ++m_state.frame.triangles;
    }

    IVec2 Size() const override { return m_targets.ScreenSize(); }
    void Resize(IVec2 size) override {
        // A window can shrink to nothing, but the screen's target keeps at least one pixel each
        // way: 0 by 720 becomes 1 by 720. An unchanged size leaves the target as it is.
        size = {std::max(size.x, 1), std::max(size.y, 1)};
        if (size != Size()) m_targets.ResizeScreen(size, HasGraphicsCard() ? kScreenSamples : 1);
    }
    Picture ReadBack(TargetId id) override { return m_targets.Read(id); }

    void Present() override {
        if (m_ownContext)
            glFlush();    // nobody swaps buffers: the driver would keep every frame's commands
        else
            ShowScreen();
        // Comes after ShowScreen, whose draw call and triangle thus still belong to the frame that
        // ends here.
        m_lastFrame = std::exchange(m_state.frame, {});
    }

    FrameStats LastFrame() const override { return m_lastFrame; }
    FrameStats ThisFrame() const override { return m_state.frame; }

private:
    void ShowScreen() {
        // Made when first needed, so a device with its own context never compiles it.
        if (m_show == 0) m_show = m_programs.Make("window", kShowVertex, kShowFragment);
        // Asked for before the window is bound, so that the window is the last target set ahead of
        // the draw.
        const TextureId picture = m_targets.ScreenPicture();
        m_targets.BindWindow();
        m_state.Set({.cull = DrawState::Cull::None, .testsDepth = false, .writesDepth = false});
        // Has to stand before SetTexture, which speaks to the program in use.
        UseProgram(m_show);
        SetTexture("_Screen", 0, picture);
        DrawFullScreen();
    }

    // Members are destroyed in reverse order, so being declared first keeps the context until the
    // stores below are gone.
    std::shared_ptr<void> m_ownContext;    // ends last

    // The order of these members matters too: the stores are handed m_state, and the targets also
    // m_textures, which must be constructed by then.
    GlesState m_state;
    GlesTextures m_textures{m_state};
    GlesTargets m_targets{m_state, m_textures};
    GlesMeshes m_meshes{m_state};
    GlesPrograms m_programs;
    GLuint m_noVertices = 0;
    ProgramId m_show = 0;
    FrameStats m_lastFrame;
};
}    // namespace

// A null ownContext means that the current context belongs to a window and somebody else.
// Otherwise the device shares ownership, and the context can't end before the device does.
std::unique_ptr<Device> MakeGlesDevice(IVec2 size, std::shared_ptr<void> ownContext) {
    return std::make_unique<GlesDevice>(size, std::move(ownContext));
}
