/*
 * Stands in for a real device where nothing is to be seen: calls that make something return a
 * fresh id, most others do nothing. What is drawn and uploaded is added up in m_frame until
 * Present moves the sums to m_lastFrame and starts again from zero. Callers can therefore run
 * their usual course and read plausible statistics, but get no uniforms and no pixels back.
 */
#include "engine/gfx/Device.h"

namespace {
// Accepts everything and counts it; shows nothing.
class SilentDevice final : public Device {
public:
    explicit SilentDevice(IVec2 size) : m_size(size) {}
    bool Draws() const override { return false; }
    bool HasGraphicsCard() const override { return false; }

    // One counter serves textures, targets, programs, buffers and meshes, so an id isn't shared
    // between kinds. It is raised before it is returned: the first id is 1, and 0 stays free for
    // callers that take it as "not made yet", as ShadowMap does with m_areas.
    TextureId MakeTexture(const TextureInfo&) override { return ++m_lastId; }
    void Upload(TextureId, int, const Rect& area, const void*) override {
        // Four bytes for each pixel, whatever the texture's format: an area of 16 by 8 counts as
        // 512.
        m_frame.uploadedBytes += static_cast<int64_t>(area.width * area.height * 4);
    }
    void UploadMipmapped(TextureId, const Picture&) override {}
    void FreeTexture(TextureId) override {}
    void CopyLayers(TextureId, TextureId, int) override {}
    int64_t PictureBytes() const override { return 0; }
    TargetId MakeTarget(TextureId, TextureId) override { return ++m_lastId; }
    void FreeTarget(TargetId) override {}
    void Copy(TargetId, TargetId, bool) override {}
    void CopyArea(TargetId, TargetId, const Rect&, Part) override {}

    ProgramId MakeProgram(std::string_view, std::string_view, std::string_view) override {
        return ++m_lastId;
    }
    std::span<const Uniform> UniformsOf(ProgramId) const override { return {}; }

    BufferId MakeBuffer(size_t bytes, const void* data, bool) override {
        // Without data nothing is sent, so a buffer that is only reserved doesn't count until
        // ReplaceBuffer fills it.
        if (data) m_frame.uploadedBytes += bytes;
        return ++m_lastId;
    }
    void ReplaceBuffer(BufferId, size_t bytes, const void*) override { m_frame.uploadedBytes += bytes; }
    void FreeBuffer(BufferId) override {}
    MeshId MakeMesh(std::span<const VertexStream>, BufferId, bool) override { return ++m_lastId; }
    void MoveStream(MeshId, int, size_t) override {}
    void FreeMesh(MeshId) override {}

    void SetTarget(TargetId, const Rect&) override {}
    void Clear(const Color*, const float*) override {}
    void UseProgram(ProgramId) override {}
    void SetUniform(Uniform, std::span<const float>, int) override {}
    void SetUniform(Uniform, std::span<const Mat4>) override {}
    void SetUniform(Uniform, int) override {}
    void SetTexture(Uniform, int, TextureId) override {}
    void SetUniformBlock(Uniform, int, BufferId, size_t, size_t) override {}
    void SetState(const DrawState&) override {}
    void Draw(MeshId, int, int indexCount, int instances) override {
        ++m_frame.drawCalls;
        // The division comes first and drops an incomplete triangle: 7 indices and 10 instances
        // make 20 triangles, not 23. The 64 bits keep the product from overflowing an int.
        m_frame.triangles += int64_t{indexCount} / 3 * instances;
    }
    void DrawFullScreen() override {
        ++m_frame.drawCalls;
        ++m_frame.triangles;
    }

    IVec2 Size() const override { return m_size; }
    void Resize(IVec2 size) override { m_size = size; }
    Picture ReadBack(TargetId) override { return {}; }
    void Present() override {
        m_lastFrame = m_frame;
        m_frame = {};
    }
    FrameStats LastFrame() const override { return m_lastFrame; }
    FrameStats ThisFrame() const override { return m_frame; }

private:
    IVec2 m_size;
    uint32_t m_lastId = 0;
    FrameStats m_frame, m_lastFrame;
};
}    // namespace

std::unique_ptr<Device> MakeSilentDevice(IVec2 size) { return std::make_unique<SilentDevice>(size); }
