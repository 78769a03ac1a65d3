#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// What the engine asks of the graphics library, one level above it: textures, targets, programs, buffers,
// draws. There are two: one draws with OpenGL ES 3, one only accepts everything, so that the whole game runs
// without a window. Handles are numbers, 0 is none; owners give back what they made.

using TextureId = uint32_t;
using TargetId = uint32_t;    // 0: the camera target, an engine-owned picture that is presented at the end
using ProgramId = uint32_t;
using BufferId = uint32_t;
using MeshId = uint32_t;    // vertex and index buffers with their layout

struct TextureInfo {
    NESTED_ENUM(Format, Rgba8, Srgba8, R8, Rgba16F, Depth, Shadow)    // Shadow: depth read by comparison
    NESTED_ENUM(Filter, Nearest, Linear, Mipmapped)
    int width = 1, height = 1, layers = 0;    // layers above 0: an array
    Format format = Format::Rgba8;
    Filter filter = Filter::Linear;
    bool repeats = false;
};

struct Picture {    // 8 bits of red, green, blue and alpha, the top row first
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;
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
    NESTED_ENUM(Blend, Opaque, Alpha, Premultiplied, Additive)
    NESTED_ENUM(Cull, Back, Front, None)
    Blend blend = Blend::Opaque;
    Cull cull = Cull::Back;
    bool testsDepth = true, writesDepth = true, writesColor = true;
    float depthBias = 0, slopeBias = 0;
    Rect scissor;    // in pixels from the lower left corner; no width: none
};

struct FrameStats {
    int drawCalls = 0;
    int64_t triangles = 0;
    int64_t uploadedBytes = 0;
};

class Device {
public:
    virtual ~Device() = default;
    virtual bool Draws() const = 0;    // false: nobody will ever see a picture

    virtual TextureId MakeTexture(const TextureInfo& info) = 0;
    virtual void Upload(TextureId texture, int layer, const Rect& area, const void* pixels) = 0;
    virtual void MakeMipmaps(TextureId texture) = 0;
    virtual void FreeTexture(TextureId texture) = 0;

    virtual TargetId MakeTarget(TextureId color,
                                TextureId depth) = 0;    // either may be 0; depth 0: without depth
    virtual void FreeTarget(TargetId target) = 0;

    // Sources without the version line. An error names the line of the source; the answer is then 0.
    virtual ProgramId MakeProgram(std::string_view name, std::string_view vertex,
                                  std::string_view fragment) = 0;
    virtual void FreeProgram(ProgramId program) = 0;

    virtual BufferId MakeBuffer(size_t bytes, const void* data, bool changesOften) = 0;
    virtual void UpdateBuffer(BufferId buffer, size_t offset, size_t bytes, const void* data) = 0;
    virtual void FreeBuffer(BufferId buffer) = 0;
    struct VertexStream {
        BufferId buffer;
        int stride;
        std::vector<VertexAttribute> attributes;
    };
    virtual MeshId MakeMesh(std::span<const VertexStream> streams, BufferId indices,
                            bool indicesAre32Bit) = 0;
    virtual void FreeMesh(MeshId mesh) = 0;

    // Drawing: target, viewport, program, its values, then draws.
    virtual void SetTarget(TargetId target, const Rect& viewport) = 0;
    virtual void Clear(const Color* color, const float* depth) = 0;
    virtual void UseProgram(ProgramId program) = 0;
    virtual void SetUniform(std::string_view name, std::span<const float> values,
                            int components) = 0;    // 1 to 4
    virtual void SetUniform(std::string_view name, std::span<const Mat4> matrices) = 0;
    virtual void SetUniform(std::string_view name, int value) = 0;
    virtual void SetTexture(std::string_view name, int unit, TextureId texture) = 0;
    virtual void SetUniformBlock(std::string_view name, int slot, BufferId buffer, size_t offset,
                                 size_t bytes) = 0;
    virtual void SetState(const DrawState& state) = 0;
    virtual void Draw(MeshId mesh, int firstIndex, int indexCount, int instances = 1) = 0;
    virtual void DrawFullScreen() = 0;    // one triangle; the vertex shader makes it from gl_VertexID

    virtual IVec2 Size() const = 0;    // of the camera target
    virtual void Resize(IVec2 size) = 0;
    virtual Picture ReadBack(TargetId target = 0) = 0;    // empty where nothing is drawn
    virtual void Present() = 0;    // the camera target into the window; ends the frame's statistics
    virtual FrameStats LastFrame() const = 0;
};

std::unique_ptr<Device> MakeSilentDevice(IVec2 size);
std::unique_ptr<Device> MakeGlesDevice(IVec2 size);    // needs a current OpenGL ES 3 context
