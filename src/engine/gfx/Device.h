#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/gfx/DeviceIds.h"
#include "engine/gfx/Picture.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// What the engine asks of the graphics library, one level above it: textures, targets, programs, buffers,
// draws. There are two: one draws with OpenGL ES 3, one only accepts everything, so that the whole game runs
// without a window.

// The name of a value in a shader, looked up once: "const Uniform kTint("_Tint");" beside the code that sets
// it. All programs share one number a name.
class Uniform {
public:
    Uniform(std::string_view name);
    Uniform(const char* name) : Uniform(std::string_view(name)) {}
    Uniform(const std::string& name) : Uniform(std::string_view(name)) {}
    int Slot() const { return m_slot; }
    std::string_view Name() const;
    bool operator==(const Uniform&) const = default;

private:
    int m_slot;
};
inline const Uniform kViewProjection("_ViewProjection");
inline const Uniform kPointSize("_PointSize");    // only programs that draw points have it

struct TextureInfo {
    NESTED_ENUM(Format, Rgba8, Srgba8, R8, Rgba16F, Depth, Shadow)    // Shadow: depth read by comparison
    NESTED_ENUM(Filter, Nearest, Linear, Mipmapped)
    int width = 1, height = 1, layers = 0;    // layers above 0: an array
    Format format = Format::Rgba8;
    Filter filter = Filter::Linear;
    bool repeats = false;
    int samples = 1;    // above 1: only to draw into and to copy from
    bool operator==(const TextureInfo&) const = default;
};

struct VertexAttribute {
    int location = 0, components = 4;
    NESTED_ENUM(Type, Float, Byte, Short, UnsignedByte, UnsignedShort)
    Type type = Type::Float;
    bool normalized = false;
    int offset = 0;
    int perInstance = 0;    // 0: one value a vertex
};

struct DrawState {
    NESTED_ENUM(Blend, Opaque, Alpha, Premultiplied, Additive)    // Additive: source x its alpha, added
    NESTED_ENUM(Cull, Back, Front, None)    // a front's corners run anticlockwise on the screen
    Blend blend = Blend::Opaque;
    Cull cull = Cull::Back;
    bool testsDepth = true, writesDepth = true, writesColor = true;
    float slopeBias = 0;
    Rect scissor{};    // in pixels from the lower left corner; no width: none
    bool operator==(const DrawState&) const = default;
};

struct FrameStats {
    int drawCalls = 0;
    int64_t triangles = 0;
    int64_t uploadedBytes = 0;
};

class Device {
public:
    virtual ~Device() = default;
    virtual bool Draws() const = 0;              // false: nobody will ever see a picture
    virtual bool HasGraphicsCard() const = 0;    // false: the processor draws, and every pixel counts

    virtual TextureId MakeTexture(const TextureInfo& info) = 0;
    // Rows run from the top of the picture to its bottom: v = 0 is the top, and the area's y counts down.
    virtual void Upload(TextureId texture, int layer, const Rect& area, const void* pixels) = 0;
    virtual void UploadMipmapped(TextureId texture, const Picture& picture) = 0;    // with all smaller sizes
    virtual void FreeTexture(TextureId texture) = 0;
    // The first layers of one array into another of the same width and height.
    virtual void CopyLayers(TextureId from, TextureId to, int layers) = 0;
    virtual int64_t PictureBytes() const = 0;    // of all textures but those that are drawn into

    // Either may be 0. What is drawn into a target has its lower edge at v = 0.
    virtual TargetId MakeTarget(TextureId color, TextureId depth) = 0;
    virtual void FreeTarget(TargetId target) = 0;
    // Colour from one target to another, stretched where the sizes differ; also the way out of a target with
    // many samples, which can only be copied to its own size.
    virtual void Copy(TargetId from, TargetId to, bool smooth = true) = 0;
    // To the same place in a target of the same size and formats, both without many samples: hardly slower
    // than copying memory.
    enum class Part { Color, Depth };
    virtual void CopyArea(TargetId from, TargetId to, const Rect& area, Part part) = 0;

    // Sources without the version line. An error names the line of the source; the answer is then 0.
    virtual ProgramId MakeProgram(std::string_view name, std::string_view vertex,
                                  std::string_view fragment) = 0;
    virtual std::span<const Uniform> UniformsOf(ProgramId program) const = 0;

    virtual BufferId MakeBuffer(size_t bytes, const void* data, bool changesOften) = 0;
    // New contents of any size; never waits for draws that still read the old ones.
    virtual void ReplaceBuffer(BufferId buffer, size_t bytes, const void* data) = 0;
    virtual void FreeBuffer(BufferId buffer) = 0;
    struct VertexStream {
        BufferId buffer;
        int stride;
        std::vector<VertexAttribute> attributes;
    };
    // Without indices (0) a draw counts vertices.
    virtual MeshId MakeMesh(std::span<const VertexStream> streams, BufferId indices,
                            bool indicesAre32Bit) = 0;
    // From which byte on a stream is read from now on: the way to one of many groups of instances.
    virtual void MoveStream(MeshId mesh, int stream, size_t offset) = 0;
    virtual void FreeMesh(MeshId mesh) = 0;

    // Drawing: target, viewport, program, its values, then draws. A value stays with its program until it is
    // set again; values that the program doesn't have are passed over.
    virtual void SetTarget(TargetId target, const Rect& viewport) = 0;
    virtual void Clear(const Color* color, const float* depth) = 0;    // all of the target, or the scissor
    virtual void UseProgram(ProgramId program) = 0;
    virtual void SetUniform(Uniform name, std::span<const float> values, int components) = 0;    // 1 to 4
    virtual void SetUniform(Uniform name, std::span<const Mat4> matrices) = 0;
    virtual void SetUniform(Uniform name, int value) = 0;
    virtual void SetTexture(Uniform name, int unit, TextureId texture) = 0;
    virtual void SetUniformBlock(Uniform name, int slot, BufferId buffer, size_t offset, size_t bytes) = 0;
    virtual void SetState(const DrawState& state) = 0;
    virtual void Draw(MeshId mesh, int firstIndex, int indexCount, int instances = 1) = 0;
    virtual void DrawFullScreen() = 0;    // one triangle; the vertex shader makes it from gl_VertexID

    virtual IVec2 Size() const = 0;    // of the camera target
    virtual void Resize(IVec2 size) = 0;
    virtual Picture ReadBack(TargetId target = 0) = 0;    // empty where nothing is drawn
    // The camera target into the window, whose buffers the platform then swaps; ends the frame's statistics.
    virtual void Present() = 0;
    virtual FrameStats LastFrame() const = 0;
    virtual FrameStats ThisFrame() const = 0;    // so far

    // Ends with the device: whoever may die later looks here before giving anything back.
    std::weak_ptr<const void> Life() const { return m_life; }

    void SetUniform(Uniform name, float value) { SetUniform(name, std::span(&value, 1), 1); }
    void SetUniform(Uniform name, const Vec2& value) { SetUniform(name, std::span(&value.x, 2), 2); }
    void SetUniform(Uniform name, const Vec3& value) { SetUniform(name, std::span(&value.x, 3), 3); }
    void SetUniform(Uniform name, const Vec4& value) { SetUniform(name, std::span(&value.x, 4), 4); }
    void SetUniform(Uniform name, const Mat4& value) { SetUniform(name, std::span(&value, 1)); }

private:
    std::shared_ptr<const void> m_life = std::make_shared<char>();
};

std::unique_ptr<Device> MakeSilentDevice(IVec2 size);
// Needs a current OpenGL ES 3 context. One that is given along lives as long as the device, and has no
// window.
std::unique_ptr<Device> MakeGlesDevice(IVec2 size, std::shared_ptr<void> ownContext = nullptr);

// Draws without a display, for tests and tools: makes a context of its own. None, and an error line, where
// the machine has no OpenGL ES 3 at all. The newest one is current: use one at a time.
std::unique_ptr<Device> MakeOffscreenDevice(IVec2 size);
