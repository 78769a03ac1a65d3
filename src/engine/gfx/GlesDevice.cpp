/*
 * Carries out the Device interface with OpenGL ES 3. Textures, targets, buffers, meshes and
 * programs lie in tables whose index is the number callers hold, while GL's own names stay inside.
 * The camera target is a picture of the device's own, gathered into a plain copy for reading where
 * it has many samples, and Present brings it to the window. A draw needs a target, a program, then
 * that program's uniforms and textures, and a state. Bindings and state are compared with a
 * remembered copy of the context, so code that speaks to GL directly must keep that copy true.
 */
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <optional>
#include <string>
#include <unordered_map>
#include <utility>

namespace {
// One row gives the storage its sized internal format, tells Upload how the caller's pixels are
// laid out, and says how large a pixel is: four half floats make 8 bytes.
struct PixelLayout {
    GLenum internal, format, type;
    int bytes;
};
// In the order of TextureInfo::Format.
constexpr PixelLayout kLayouts[] = {
    {GL_RGBA8, GL_RGBA, GL_UNSIGNED_BYTE, 4},
    {GL_SRGB8_ALPHA8, GL_RGBA, GL_UNSIGNED_BYTE, 4},
    {GL_R8, GL_RED, GL_UNSIGNED_BYTE, 1},
    {GL_RGBA16F, GL_RGBA, GL_HALF_FLOAT, 8},
    {GL_DEPTH_COMPONENT24, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT, 4},
    {GL_DEPTH_COMPONENT24, GL_DEPTH_COMPONENT, GL_UNSIGNED_INT, 4},
};
// A new format without a row stops the build here. Rows in the wrong order do not, so both lists
// have to change together.
static_assert(std::size(kLayouts) == EnumCount<TextureInfo::Format>());

constexpr int kScreenSamples = 4;    // smooth edges cost a graphics card next to nothing

// PointAt picks from this by the number of an attribute's type, so the order must follow that
// enum.
constexpr GLenum kAttributeTypes[] = {GL_FLOAT, GL_BYTE, GL_SHORT, GL_UNSIGNED_BYTE, GL_UNSIGNED_SHORT};

// Compile puts this in front of the source, which therefore brings no #version of its own: that
// has to be a shader's first line. GLSL ES 3.00 has no default precision for shadow and array
// samplers, so it is said here. The closing #line makes error messages count from the source's own
// first line.
constexpr const char* kShaderHead =
    "#version 300 es\n"
    "precision highp float;\nprecision highp int;\n"
    "precision highp sampler2DShadow;\nprecision mediump sampler2DArray;\n#line 1\n";

struct Texture {
    GLuint name = 0;    // a render buffer where there are many samples
    GLenum kind = GL_TEXTURE_2D;
    TextureInfo info;
    // Set by Upload; PictureBytes counts these textures and passes over the rest.
    bool isPicture = false;    // somebody has filled it, not drawn into it
};

struct Target {
    GLuint name = 0;
    IVec2 size{0};
    bool hasColor = false;
};

struct Buffer {
    GLuint name = 0;
    size_t bytes = 0;
    GLenum usage = GL_STATIC_DRAW;
};

struct DeviceMesh {
    GLuint name = 0;
    GLenum indexType = 0;    // 0: no indices
    std::vector<Device::VertexStream> streams;
    std::vector<size_t> offsets;    // of the streams
};

struct Program {
    GLuint name = 0;
    // One whose shader asks for the size of points draws a point for each index, all others triangles.
    GLenum shape = GL_TRIANGLES;
    // What UniformsOf hands out. Members of uniform blocks are not among them.
    std::vector<Uniform> uniforms;
    std::vector<GLint> locations;    // by slot, -1: has none
    // By the slot of the block's name: its index in the program. GL_INVALID_INDEX is kept as well,
    // so a missing block is not looked up again.
    std::unordered_map<int, GLuint> blocks;
    std::vector<int> units;    // by slot: the texture unit a sampler reads, -1: not yet said

    // A slot past the end belongs to a name this program does not have, and is answered like one
    // without a location: with 3 places, slot 7 gives -1.
    GLint LocationOf(Uniform name) const {
        const size_t slot = name.Slot();
        return slot < locations.size() ? locations[slot] : -1;
    }
};

// Objects by handle; a freed place is used again.
template <class T>
class Table {
public:
    // The place freed last is handed out first: after 3 and then 5 were freed, the next call
    // returns 5. A number given back may soon mean another object, so owners must forget it.
    uint32_t Add(T item) {
        if (!m_free.empty()) {
            const uint32_t id = m_free.back();
            m_free.pop_back();
            m_items[id] = std::move(item);
            return id;
        }
        m_items.push_back(std::move(item));
        return static_cast<uint32_t>(m_items.size() - 1);
    }
    // A number outside the table falls to place 0, which starts as an empty item with the name 0.
    // The reference holds only until the next Add, which may move the items.
    T& operator[](uint32_t id) { return m_items[id < m_items.size() ? id : 0]; }
    const T& operator[](uint32_t id) const { return m_items[id < m_items.size() ? id : 0]; }
    // Hands the item over so that its GL object can be deleted, and leaves an empty one. Its name
    // of 0 marks the place as free, so freeing a number twice in a row does not put it on the free
    // list twice.
    std::optional<T> Take(uint32_t id) {
        if (id == 0 || id >= m_items.size() || m_items[id].name == 0) return std::nullopt;
        std::optional<T> item = std::exchange(m_items[id], T{});
        m_free.push_back(id);
        return item;
    }
    size_t Size() const { return m_items.size(); }

private:
    std::vector<T> m_items = std::vector<T>(1);    // 0 is none
    std::vector<uint32_t> m_free;
};

class GlesDevice final : public Device {
public:
    // The context must be current already, since GL is called at once.
    GlesDevice(IVec2 size, std::shared_ptr<void> ownContext) : m_ownContext(std::move(ownContext)) {
        // Rows are packed without gaps. By default GL expects each to start at a multiple of 4
        // bytes, and a one-byte picture 3 pixels wide would be read askew.
        glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        glPixelStorei(GL_PACK_ALIGNMENT, 1);
        glDisable(GL_DITHER);
        glGenVertexArrays(1, &m_noVertices);
        // The context's real state need not equal m_state yet, so everything is said once; from
        // here on the differences are enough.
        ApplyState({}, true);
        Resize(size);
    }

    ~GlesDevice() override {
        if (m_ownContext) return;    // it takes everything with it, and another one may be current by now
        FreeScreen();
        // Take passes over empty places, so the loops can run over whole tables, including what
        // FreeScreen has just given back.
        for (uint32_t id = 1; id < m_targets.Size(); ++id) FreeTarget(id);
        for (uint32_t id = 1; id < m_textures.Size(); ++id) FreeTexture(id);
        for (uint32_t id = 1; id < m_meshes.Size(); ++id) FreeMesh(id);
        for (uint32_t id = 1; id < m_buffers.Size(); ++id) FreeBuffer(id);
        for (uint32_t id = 1; id < m_programs.Size(); ++id) FreeProgram(id);
        glDeleteVertexArrays(1, &m_noVertices);
    }

    bool Draws() const override { return true; }

    // Software renderers are told by a part of their name; any other name counts as a card. Resize
    // goes by this when it chooses the number of samples.
    bool HasGraphicsCard() const override {
        const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
        const std::string_view renderer = name ? name : "";
        constexpr std::string_view kSoftware[] = {"llvmpipe", "softpipe", "SwiftShader", "Software"};
        return std::none_of(std::begin(kSoftware), std::end(kSoftware),
                            [&](std::string_view one) { return renderer.find(one) != renderer.npos; });
    }

    // With more than one sample the result is a render buffer, which can be attached to a target
    // but not sampled or uploaded to. Otherwise it is a texture with fixed storage: size, format
    // and number of levels can't change later.
    TextureId MakeTexture(const TextureInfo& info) override {
        const PixelLayout& layout = kLayouts[static_cast<int>(info.format)];
        Texture texture{.info = info};
        if (info.samples > 1) {
            texture.kind = GL_RENDERBUFFER;
            glGenRenderbuffers(1, &texture.name);
            glBindRenderbuffer(GL_RENDERBUFFER, texture.name);
            // Asking for more samples than the context offers is an error and gives no storage, so
            // the wish is cut to the limit.
            GLint most = 1;
            glGetIntegerv(GL_MAX_SAMPLES, &most);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(info.samples, most), layout.internal,
                                             info.width, info.height);
            return m_textures.Add(texture);
        }

        texture.kind = info.layers > 0 ? GL_TEXTURE_2D_ARRAY : GL_TEXTURE_2D;
        glGenTextures(1, &texture.name);
        BindTexture(0, texture);
        const int larger = std::max(info.width, info.height);
        // Halving down to 1 x 1 takes as many levels as the larger side has bits: 256 gives 9, and
        // so does 300, as halves are rounded down. Upload fills level 0; the others wait for
        // MakeMipmaps.
        const int levels = info.filter == TextureInfo::Filter::Mipmapped
                               ? static_cast<int>(std::bit_width(unsigned(larger)))
                               : 1;
        if (info.layers > 0)
            glTexStorage3D(texture.kind, levels, layout.internal, info.width, info.height, info.layers);
        else
            glTexStorage2D(texture.kind, levels, layout.internal, info.width, info.height);

        const bool isShadow = info.format == TextureInfo::Format::Shadow;
        // ES 3 treats a depth texture that is filtered without comparison as incomplete. A shadow
        // texture may be smooth, because there the results of comparisons are blended.
        const bool isSmooth =
            info.filter != TextureInfo::Filter::Nearest && info.format != TextureInfo::Format::Depth;
        glTexParameteri(texture.kind, GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
        glTexParameteri(texture.kind, GL_TEXTURE_MIN_FILTER,
                        levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : (isSmooth ? GL_LINEAR : GL_NEAREST));
        const GLint edge = info.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        glTexParameteri(texture.kind, GL_TEXTURE_WRAP_S, edge);
        glTexParameteri(texture.kind, GL_TEXTURE_WRAP_T, edge);
        // A shader's sampler2DShadow now gets an answer instead of a depth: 1 where its reference
        // is at most the stored depth, 0 where it lies farther away.
        if (isShadow) {
            glTexParameteri(texture.kind, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
            glTexParameteri(texture.kind, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
        }
        return m_textures.Add(texture);
    }

    // Fills a rectangle of level 0; layer counts for arrays alone. This goes through unit 0 and
    // displaces what SetTexture had put there, so a draw's textures have to be set after it. The
    // same holds for making textures and mipmaps and for CopyLayers.
    void Upload(TextureId id, int layer, const Rect& area, const void* pixels) override {
        Texture& texture = m_textures[id];
        texture.isPicture = true;
        const PixelLayout& layout = kLayouts[static_cast<int>(texture.info.format)];
        const GLint x = static_cast<GLint>(area.x), y = static_cast<GLint>(area.y);
        const GLsizei width = static_cast<GLsizei>(area.width), height = static_cast<GLsizei>(area.height);
        BindTexture(0, texture);
        if (texture.kind == GL_TEXTURE_2D_ARRAY)
            glTexSubImage3D(texture.kind, 0, x, y, layer, width, height, 1, layout.format, layout.type,
                            pixels);
        else
            glTexSubImage2D(texture.kind, 0, x, y, width, height, layout.format, layout.type, pixels);
        // Widened first, so the product can't overflow an int: 64 x 32 pixels of 4 bytes add 8192.
        m_frame.uploadedBytes += int64_t{width} * height * layout.bytes;
    }

    void MakeMipmaps(TextureId id) override {
        BindTexture(0, m_textures[id]);
        glGenerateMipmap(m_textures[id].kind);
    }

    void FreeTexture(TextureId id) override {
        const std::optional<Texture> texture = m_textures.Take(id);
        if (!texture) return;
        if (texture->kind == GL_RENDERBUFFER)
            glDeleteRenderbuffers(1, &texture->name);
        else
            glDeleteTextures(1, &texture->name);
        // GL unbinds a deleted texture and may give its name to the next one. Left in m_bound, the
        // old name would make BindTexture skip a bind that is needed.
        std::replace(std::begin(m_bound), std::end(m_bound), texture->name, GLuint{0});
    }

    // Attaches each source layer in turn to a framebuffer made for this call and copies it, level
    // 0 only, into the same layer of the bound array. Both textures must be arrays, and the copy
    // at least as large as the source.
    void CopyLayers(TextureId from, TextureId to, int layers) override {
        const Texture &source = m_textures[from], &copy = m_textures[to];
        GLuint reader = 0;
        glGenFramebuffers(1, &reader);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
        BindTexture(0, copy);
        for (int layer = 0; layer < layers; ++layer) {
            glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, source.name, 0, layer);
            glCopyTexSubImage3D(copy.kind, 0, 0, 0, layer, 0, 0, source.info.width, source.info.height);
        }
        glDeleteFramebuffers(1, &reader);
        // Deleting the reader leaves framebuffer 0 bound for reading, so reading and drawing both
        // go back to the one m_boundTarget names.
        glBindFramebuffer(GL_FRAMEBUFFER, m_boundTarget);
    }

    // Worked out from sizes and formats, not asked of the driver. Textures that were only drawn
    // into are left out.
    int64_t PictureBytes() const override {
        int64_t bytes = 0;
        for (uint32_t id = 1; id < m_textures.Size(); ++id) {
            const TextureInfo& info = m_textures[id].info;
            if (!m_textures[id].isPicture) continue;
            const int64_t own = int64_t{info.width} * info.height * std::max(info.layers, 1) *
                                kLayouts[static_cast<int>(info.format)].bytes;
            // Each level has a quarter of the pixels of the one before, and 1 + 1/4 + 1/16 and so
            // on nears 4/3: 256 x 256 pixels of 4 bytes are 262144 bytes, with mipmaps 349525.
            bytes += info.filter == TextureInfo::Filter::Mipmapped ? own * 4 / 3 : own;
        }
        return bytes;
    }

    // Either texture may be 0. The size comes from the one attached last, which is depth if there
    // is any, so both should be equally large. Of an array, the first layer is attached. The new
    // target stays bound, and freeing it later leaves its textures alone.
    TargetId MakeTarget(TextureId color, TextureId depth) override {
        Target target{.hasColor = color != 0};
        glGenFramebuffers(1, &target.name);
        glBindFramebuffer(GL_FRAMEBUFFER, target.name);
        m_boundTarget = target.name;
        for (const auto& [id, point] :
             {std::pair{color, GL_COLOR_ATTACHMENT0}, {depth, GL_DEPTH_ATTACHMENT}}) {
            if (id == 0) continue;
            const Texture& texture = m_textures[id];
            target.size = {texture.info.width, texture.info.height};
            if (texture.kind == GL_RENDERBUFFER)
                glFramebufferRenderbuffer(GL_FRAMEBUFFER, point, GL_RENDERBUFFER, texture.name);
            else if (texture.kind == GL_TEXTURE_2D_ARRAY)
                glFramebufferTextureLayer(GL_FRAMEBUFFER, point, texture.name, 0, 0);
            else
                glFramebufferTexture2D(GL_FRAMEBUFFER, point, GL_TEXTURE_2D, texture.name, 0);
        }
        // A target for depth alone has no colour to write or read. The setting belongs to the
        // framebuffer itself, so once is enough.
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

    void FreeTarget(TargetId id) override {
        if (const std::optional<Target> target = m_targets.Take(id)) {
            glDeleteFramebuffers(1, &target->name);
            // GL falls back to framebuffer 0 when the bound one is deleted. Without this,
            // SetTarget could skip the bind for a new target that got the same name.
            if (m_boundTarget == target->name) m_boundTarget = 0;
        }
    }

    // Copies colour only, stretched to the destination's size.
    void Copy(TargetId from, TargetId to, bool smooth) override {
        const Target& source = ReadableTargetOf(from);
        const Target& destination = TargetOf(to);
        Blit(source, destination.name, destination.size, smooth);
    }

    // The rectangle is the same at both ends, as ES 3 demands where samples are brought together.
    // The source is read directly, since the plain copy has no depth, and depth can be copied with
    // GL_NEAREST alone.
    void CopyArea(TargetId from, TargetId to, const Rect& area, Part part) override {
        const GLint left = static_cast<GLint>(area.x), right = static_cast<GLint>(area.x + area.width);
        const GLint bottom = static_cast<GLint>(area.y), top = static_cast<GLint>(area.y + area.height);
        Blit(TargetOf(from).name, {left, bottom, right, top}, TargetOf(to).name, {left, bottom, right, top},
             part == Part::Color ? GL_COLOR_BUFFER_BIT : GL_DEPTH_BUFFER_BIT, GL_NEAREST);
    }

    // Gives 0 if a stage doesn't compile or the program doesn't link; the reason goes to the log.
    ProgramId MakeProgram(std::string_view name, std::string_view vertex,
                          std::string_view fragment) override {
        const GLuint stages[] = {Compile(name, "vertex", GL_VERTEX_SHADER, vertex),
                                 Compile(name, "fragment", GL_FRAGMENT_SHADER, fragment)};
        Program program;
        if (stages[0] && stages[1]) {
            program.name = glCreateProgram();
            for (const GLuint stage : stages) glAttachShader(program.name, stage);
            glLinkProgram(program.name);
        }
        // A shader still attached is only marked and goes with its program. A stage that failed is
        // 0, which glDeleteShader ignores.
        for (const GLuint stage : stages) glDeleteShader(stage);
        if (program.name == 0) return 0;

        GLint isLinked = 0;
        glGetProgramiv(program.name, GL_LINK_STATUS, &isLinked);
        if (!isLinked) {
            char text[2048] = "";
            glGetProgramInfoLog(program.name, sizeof text, nullptr, text);
            LogError<Device>(nullptr, "Shader {}: {}", name, text);
            glDeleteProgram(program.name);
            return 0;
        }
        FindUniforms(program);
        if (program.LocationOf(kPointSize) >= 0) program.shape = GL_POINTS;
        return m_programs.Add(std::move(program));
    }

    void FreeProgram(ProgramId id) override {
        if (const std::optional<Program> program = m_programs.Take(id)) {
            glDeleteProgram(program->name);
            // m_program holds the table's number, which the next program may get. Left as it was,
            // UseProgram would take the new one for already in use.
            if (m_program == id) m_program = 0;
        }
    }

    std::span<const Uniform> UniformsOf(ProgramId id) const override { return m_programs[id].uniforms; }

    // Null data only reserves the bytes and counts no upload. GL_COPY_WRITE_BUFFER serves for
    // writing because binding to GL_ELEMENT_ARRAY_BUFFER would change the indices of whichever
    // mesh is bound.
    BufferId MakeBuffer(size_t bytes, const void* data, bool changesOften) override {
        Buffer buffer{.bytes = bytes, .usage = GLenum(changesOften ? GL_DYNAMIC_DRAW : GL_STATIC_DRAW)};
        glGenBuffers(1, &buffer.name);
        glBindBuffer(GL_COPY_WRITE_BUFFER, buffer.name);
        glBufferData(GL_COPY_WRITE_BUFFER, bytes, data, buffer.usage);
        if (data) m_frame.uploadedBytes += bytes;
        return m_buffers.Add(buffer);
    }

    // The range must lie inside the buffer's present size; ReplaceBuffer is the way to grow.
    void UpdateBuffer(BufferId id, size_t offset, size_t bytes, const void* data) override {
        glBindBuffer(GL_COPY_WRITE_BUFFER, m_buffers[id].name);
        glBufferSubData(GL_COPY_WRITE_BUFFER, offset, bytes, data);
        m_frame.uploadedBytes += bytes;
    }

    // Gives the buffer new storage under its old name, so meshes that read it need no change and
    // the driver can let earlier draws finish with the old bytes. Nothing of the old content
    // remains.
    void ReplaceBuffer(BufferId id, size_t bytes, const void* data) override {
        Buffer& buffer = m_buffers[id];
        buffer.bytes = bytes;
        glBindBuffer(GL_COPY_WRITE_BUFFER, buffer.name);
        glBufferData(GL_COPY_WRITE_BUFFER, bytes, data, buffer.usage);
        m_frame.uploadedBytes += bytes;
    }

    void FreeBuffer(BufferId id) override {
        if (const std::optional<Buffer> buffer = m_buffers.Take(id)) glDeleteBuffers(1, &buffer->name);
    }

    // A vertex array records where each attribute is read and which buffer holds the indices. It
    // has to be bound first, as the later calls write into the bound one.
    MeshId MakeMesh(std::span<const VertexStream> streams, BufferId indices, bool indicesAre32Bit) override {
        DeviceMesh mesh;
        glGenVertexArrays(1, &mesh.name);
        glBindVertexArray(mesh.name);
        m_vertices = mesh.name;
        for (const VertexStream& stream : streams) {
            PointAt(stream, 0);
            for (const VertexAttribute& attribute : stream.attributes) {
                glEnableVertexAttribArray(attribute.location);
                // A divisor of 0 moves on with each vertex, 1 with each instance.
                glVertexAttribDivisor(attribute.location, attribute.perInstance);
            }
        }
        mesh.streams.assign(streams.begin(), streams.end());
        mesh.offsets.resize(streams.size());
        if (indices != 0) {
            // The vertex array keeps this binding, so Draw need not bind the indices again.
            glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_buffers[indices].name);
            mesh.indexType = indicesAre32Bit ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT;
        }
        return m_meshes.Add(mesh);
    }

    // Points one stream of the mesh at another start in its buffer, for all later draws until it
    // is moved again. The offset last used is remembered, and the same one again costs no GL call.
    void MoveStream(MeshId id, int stream, size_t offset) override {
        DeviceMesh& mesh = m_meshes[id];
        if (mesh.name == 0 || std::exchange(mesh.offsets[stream], offset) == offset) return;
        BindVertices(mesh.name);
        PointAt(mesh.streams[stream], offset);
    }

    void FreeMesh(MeshId id) override {
        if (const std::optional<DeviceMesh> mesh = m_meshes.Take(id)) {
            glDeleteVertexArrays(1, &mesh->name);
            if (m_vertices == mesh->name) m_vertices = 0;
        }
    }

    void SetTarget(TargetId id, const Rect& viewport) override {
        const Target& target = TargetOf(id);
        if (m_boundTarget != target.name) glBindFramebuffer(GL_FRAMEBUFFER, target.name);
        m_boundTarget = target.name;
        glViewport(static_cast<GLint>(viewport.x), static_cast<GLint>(viewport.y),
                   static_cast<GLsizei>(viewport.width), static_cast<GLsizei>(viewport.height));
    }

    // A null pointer leaves that part as it is. glClear obeys the write masks, so a closed one is
    // opened first and noted in m_state, which lets the next SetState close it again. A scissor
    // that is set limits the clear too.
    void Clear(const Color* color, const float* depth) override {
        GLbitfield what = 0;
        if (color) {
            glClearColor(color->r, color->g, color->b, color->a);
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

    void UseProgram(ProgramId id) override {
        if (m_program != id) glUseProgram(m_programs[id].name);
        m_program = id;
    }

    // glUniform writes into the program in use, so UseProgram comes first; a name the program
    // lacks is passed over. Arrays arrive as one run of floats: 12 values of 3 components are 4
    // vectors.
    void SetUniform(Uniform name, std::span<const float> values, int components) override {
        const GLint place = m_programs[m_program].LocationOf(name);
        if (place < 0) return;
        const GLsizei count = static_cast<GLsizei>(values.size() / components);
        switch (components) {
            case 1:
                return glUniform1fv(place, count, values.data());
            case 2:
                return glUniform2fv(place, count, values.data());
            case 3:
                return glUniform3fv(place, count, values.data());
            default:
                return glUniform4fv(place, count, values.data());
        }
    }

    void SetUniform(Uniform name, std::span<const Mat4> matrices) override {
        const GLint place = m_programs[m_program].LocationOf(name);
        if (place >= 0)
            glUniformMatrix4fv(place, static_cast<GLsizei>(matrices.size()), false, &matrices[0][0][0]);
    }

    void SetUniform(Uniform name, int value) override {
        const GLint place = m_programs[m_program].LocationOf(name);
        if (place >= 0) glUniform1i(place, value);
    }

    // The program itself remembers which unit a sampler reads, so that is said only when it
    // changes. Since units is as long as locations, a slot with a place is also inside units.
    void SetTexture(Uniform name, int unit, TextureId texture) override {
        Program& program = m_programs[m_program];
        const GLint place = program.LocationOf(name);
        if (place < 0) return;
        BindTexture(unit, m_textures[texture]);
        if (std::exchange(program.units[name.Slot()], unit) != unit) glUniform1i(place, unit);
    }

    // Ties the program's block to a slot, and the slot to a range of the buffer. GL wants offset
    // to be a multiple of GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT.
    void SetUniformBlock(Uniform name, int slot, BufferId buffer, size_t offset, size_t bytes) override {
        Program& program = m_programs[m_program];
        const auto [block, isNew] = program.blocks.try_emplace(name.Slot(), GL_INVALID_INDEX);
        if (isNew) block->second = glGetUniformBlockIndex(program.name, std::string(name.Name()).c_str());
        if (block->second == GL_INVALID_INDEX) return;
        glUniformBlockBinding(program.name, block->second, slot);
        glBindBufferRange(GL_UNIFORM_BUFFER, slot, m_buffers[buffer].name, offset, bytes);
    }

    void SetState(const DrawState& state) override { ApplyState(state, false); }

    // Without a mesh, a program or a positive count nothing is drawn or counted. For a mesh
    // without indices the first two numbers count vertices.
    void Draw(MeshId id, int firstIndex, int indexCount, int instances) override {
        const DeviceMesh& mesh = m_meshes[id];
        if (mesh.name == 0 || m_program == 0 || indexCount <= 0 || instances <= 0) return;
        BindVertices(mesh.name);
        const GLenum shape = m_programs[m_program].shape;
        if (mesh.indexType == 0) {
            if (instances == 1)
                glDrawArrays(shape, firstIndex, indexCount);
            else
                glDrawArraysInstanced(shape, firstIndex, indexCount, instances);
        } else {
            // GL wants the start in bytes: index 6 lies at byte 24 with 32-bit indices and at 12
            // with 16-bit ones.
            const size_t size = mesh.indexType == GL_UNSIGNED_INT ? 4 : 2;
            const void* first = reinterpret_cast<const void*>(firstIndex * size);
            if (instances == 1)
                glDrawElements(shape, indexCount, mesh.indexType, first);
            else
                glDrawElementsInstanced(shape, indexCount, mesh.indexType, first, instances);
        }
        ++m_frame.drawCalls;
        // 36 indices in 10 instances are 120 triangles; points are not counted here.
        if (shape == GL_TRIANGLES) m_frame.triangles += int64_t{indexCount} / 3 * instances;
    }

    // The bound vertex array has no attributes, so the vertex shader must work out the three
    // corners from gl_VertexID. Culling, blending, depth and scissor apply as for other draws.
    void DrawFullScreen() override {
        if (m_program == 0) return;
        BindVertices(m_noVertices);
        glDrawArrays(GL_TRIANGLES, 0, 3);
        ++m_frame.drawCalls;
        ++m_frame.triangles;
    }

    IVec2 Size() const override { return m_screen.size; }

    // Makes the camera target anew, so its content is lost and SetTarget has to be called again.
    // Sides are at least 1, which also makes the constructor's call differ from the initial size
    // of 0.
    void Resize(IVec2 size) override {
        size = {std::max(size.x, 1), std::max(size.y, 1)};
        if (size == m_screen.size) return;
        FreeScreen();
        const int samples = HasGraphicsCard() ? kScreenSamples : 1;
        const TextureInfo color{.width = size.x, .height = size.y, .samples = samples};
        TextureInfo depth = color, plain = color;
        depth.format = TextureInfo::Format::Depth;
        plain.samples = 1;
        m_screenColor = MakeTexture(color);
        m_screenDepth = MakeTexture(depth);
        m_screenTarget = MakeTarget(m_screenColor, m_screenDepth);
        m_screen = m_targets[m_screenTarget];
        // One sample means the colour is an ordinary texture that can be read as it is.
        // m_plainTarget stays 0, and ReadableTargetOf goes by that.
        if (samples == 1) return;
        m_plainColor = MakeTexture(plain);
        m_plainTarget = MakeTarget(m_plainColor, 0);
    }

    // Waits until the graphics card has finished drawing, which costs time in the middle of a
    // frame. A target without colour gives an empty picture.
    Picture ReadBack(TargetId id) override {
        const Target& target = ReadableTargetOf(id);
        if (!target.hasColor) return {};
        Picture picture{.width = target.size.x, .height = target.size.y};
        const size_t row = static_cast<size_t>(picture.width) * 4;
        std::vector<uint8_t> upsideDown(row * picture.height);
        glBindFramebuffer(GL_FRAMEBUFFER, target.name);
        m_boundTarget = target.name;
        glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());
        picture.pixels.resize(upsideDown.size());
        // GL's first row is the lowest, the picture's is the top one: of 3 rows, row 0 comes from
        // row 2.
        for (int y = 0; y < picture.height; ++y)
            std::memcpy(&picture.pixels[row * y], &upsideDown[row * (picture.height - 1 - y)], row);
        return picture;
    }

    // Ends the frame: its counts become LastFrame and start again at zero. Swapping the window's
    // buffers is left to the caller.
    void Present() override {
        if (m_ownContext)
            glFlush();    // nobody swaps buffers: the driver would keep every frame's commands
        else
            Blit(ReadableTargetOf(0), 0, m_screen.size, false);
        m_lastFrame = std::exchange(m_frame, {});
    }

    FrameStats LastFrame() const override { return m_lastFrame; }
    FrameStats ThisFrame() const override { return m_frame; }

private:
    const Target& TargetOf(TargetId id) const { return id == 0 ? m_screen : m_targets[id]; }

    // The camera target's many samples can't be read: they are brought together first. Nor can anybody copy
    // into them, only draw.
    const Target& ReadableTargetOf(TargetId id) {
        if (id != 0 || !m_plainTarget) return TargetOf(id);
        Blit(m_screen, m_targets[m_plainTarget].name, m_screen.size, false);
        return m_targets[m_plainTarget];
    }

    // The plain pair is set to 0 because Resize may return without making it again; the other
    // three numbers are overwritten there.
    void FreeScreen() {
        FreeTarget(std::exchange(m_plainTarget, 0));
        FreeTexture(std::exchange(m_plainColor, 0));
        FreeTarget(m_screenTarget);
        FreeTexture(m_screenColor);
        FreeTexture(m_screenDepth);
    }

    void Blit(const Target& from, GLuint to, IVec2 size, bool smooth) {
        Blit(from.name, {0, 0, from.size.x, from.size.y}, to, {0, 0, size.x, size.y}, GL_COLOR_BUFFER_BIT,
             smooth && from.size != size ? GL_LINEAR : GL_NEAREST);
    }

    struct Edges {
        GLint left, bottom, right, top;
    };
    void Blit(GLuint from, const Edges& source, GLuint to, const Edges& place, GLbitfield what,
              GLenum filter) {
        if (m_state.scissor.width) glDisable(GL_SCISSOR_TEST);    // it would cut copies as well
        glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
        glBlitFramebuffer(source.left, source.bottom, source.right, source.top, place.left, place.bottom,
                          place.right, place.top, what, filter);
        // m_boundTarget stands for reading and drawing alike, so both are joined again. The
        // destination stays bound: whoever was drawing elsewhere must call SetTarget again.
        glBindFramebuffer(GL_FRAMEBUFFER, to);
        m_boundTarget = to;
        if (m_state.scissor.width) glEnable(GL_SCISSOR_TEST);
    }

    // glVertexAttribPointer notes the buffer bound at that moment in the bound vertex array, so
    // both must be right beforehand. Offsets add up: a stream at 4096 and an attribute at 12 give
    // byte 4108.
    void PointAt(const VertexStream& stream, size_t offset) {
        glBindBuffer(GL_ARRAY_BUFFER, m_buffers[stream.buffer].name);
        for (const VertexAttribute& attribute : stream.attributes)
            glVertexAttribPointer(attribute.location, attribute.components,
                                  kAttributeTypes[static_cast<int>(attribute.type)], attribute.normalized,
                                  stream.stride, reinterpret_cast<const void*>(offset + attribute.offset));
    }

    GLuint Compile(std::string_view name, const char* stage, GLenum kind, std::string_view source) {
        const GLuint shader = glCreateShader(kind);
        const char* parts[] = {kShaderHead, source.data()};
        // -1 says that the head ends with a zero. A string_view need not, so its length is given.
        const GLint lengths[] = {-1, static_cast<GLint>(source.size())};
        glShaderSource(shader, 2, parts, lengths);
        glCompileShader(shader);
        GLint isGood = 0;
        glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
        if (isGood) return shader;
        char text[2048] = "";
        glGetShaderInfoLog(shader, sizeof text, nullptr, text);
        LogError<Device>(nullptr, "Shader {}, {} stage: {}", name, stage, text);
        glDeleteShader(shader);
        return 0;
    }

    // Asks the linked program for its active uniforms. One the shader never uses is missing here,
    // and setting it later does nothing.
    static void FindUniforms(Program& program) {
        GLint count = 0;
        glGetProgramiv(program.name, GL_ACTIVE_UNIFORMS, &count);
        for (GLint i = 0; i < count; ++i) {
            char text[256];
            GLint size = 0;
            GLenum type = 0;
            glGetActiveUniform(program.name, i, sizeof text, nullptr, &size, &type, text);
            const GLint place = glGetUniformLocation(program.name, text);
            if (place < 0) continue;    // inside a block
            std::string_view name = text;
            // GL reports an array by its first element, so lights[0] is kept as lights. Without
            // that ending the whole name is taken.
            const Uniform uniform(name.substr(0, name.find("[0]")));
            const size_t slots = std::max<size_t>(program.locations.size(), uniform.Slot() + 1);
            program.locations.resize(slots, -1);
            program.units.resize(slots, -1);
            program.locations[uniform.Slot()] = place;
            program.uniforms.push_back(uniform);
        }
    }

    // unit must be below the size of m_bound. The name 0 is bound every time, because m_bound
    // doesn't tell which kind of texture it was for.
    void BindTexture(int unit, const Texture& texture) {
        if (m_unit != unit) glActiveTexture(GL_TEXTURE0 + unit);
        m_unit = unit;
        if (m_bound[unit] == texture.name && texture.name != 0) return;
        glBindTexture(texture.kind, texture.name);
        m_bound[unit] = texture.name;
    }

    void BindVertices(GLuint name) {
        if (m_vertices != name) glBindVertexArray(name);
        m_vertices = name;
    }

    // Sends what differs from m_state, or everything if all is set. This works as long as m_state
    // matches the context, so code that changes such a setting by itself must note it there, as
    // Clear does.
    void ApplyState(const DrawState& state, bool all) {
        if (!all && state == m_state) return;
        if (all || state.blend != m_state.blend) SetBlend(state.blend);
        if (all || state.cull != m_state.cull) {
            Switch(GL_CULL_FACE, state.cull != DrawState::Cull::None);
            glCullFace(state.cull == DrawState::Cull::Front ? GL_FRONT : GL_BACK);
        }
        // Depth can only be written where it is tested.
        if (all || state.testsDepth != m_state.testsDepth) {
            // So the test stays on, and GL_ALWAYS lets everything pass where no test is wanted.
            glEnable(GL_DEPTH_TEST);
            glDepthFunc(state.testsDepth ? GL_LEQUAL : GL_ALWAYS);
        }
        if (all || state.writesDepth != m_state.writesDepth) glDepthMask(state.writesDepth);
        if (all || state.writesColor != m_state.writesColor) {
            const GLboolean on = state.writesColor;
            glColorMask(on, on, on, on);
        }
        if (all || state.depthBias != m_state.depthBias || state.slopeBias != m_state.slopeBias) {
            Switch(GL_POLYGON_OFFSET_FILL, state.depthBias != 0 || state.slopeBias != 0);
            glPolygonOffset(state.slopeBias, state.depthBias);
        }
        if (all || state.scissor != m_state.scissor) {
            // A width of 0 means no scissor; Blit goes by the same sign.
            Switch(GL_SCISSOR_TEST, state.scissor.width > 0);
            glScissor(static_cast<GLint>(state.scissor.x), static_cast<GLint>(state.scissor.y),
                      static_cast<GLsizei>(state.scissor.width), static_cast<GLsizei>(state.scissor.height));
        }
        m_state = state;
    }

    static void Switch(GLenum what, bool on) { on ? glEnable(what) : glDisable(what); }

    static void SetBlend(DrawState::Blend blend) {
        Switch(GL_BLEND, blend != DrawState::Blend::Opaque);
        // The target's own alpha stays whole: captured frames are drawn again.
        switch (blend) {
            case DrawState::Blend::Opaque:
                break;
            case DrawState::Blend::Alpha:
                // Over a whole target, a source alpha of 0.25 gives 0.25 + 0.75 * 1 = 1.
                return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE,
                                           GL_ONE_MINUS_SRC_ALPHA);
            case DrawState::Blend::Premultiplied:
                // The colour has been multiplied by its alpha already, so it is added in full.
                return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            case DrawState::Blend::Additive:
                // GL_ZERO and GL_ONE leave the target's alpha untouched.
                return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
        }
    }

    std::shared_ptr<void> m_ownContext;    // ends last

    Table<Texture> m_textures;
    Table<Target> m_targets;
    Table<Buffer> m_buffers;
    Table<DeviceMesh> m_meshes;
    Table<Program> m_programs;

    Target m_screen;
    TextureId m_screenColor = 0, m_screenDepth = 0;
    TargetId m_screenTarget = 0;
    TextureId m_plainColor = 0;    // of the target below
    TargetId m_plainTarget = 0;    // with a graphics card: the screen as it can be read

    // What the context has been told, so that nothing is said twice.
    DrawState m_state;
    // The table's number, unlike the GL names that follow.
    ProgramId m_program = 0;
    GLuint m_boundTarget = 0, m_vertices = 0, m_noVertices = 0;
    GLuint m_bound[16] = {};
    int m_unit = 0;

    FrameStats m_frame, m_lastFrame;
};
}    // namespace

// Without ownContext the current context belongs to somebody else and must outlive the device,
// whose destructor still deletes its objects there.
std::unique_ptr<Device> MakeGlesDevice(IVec2 size, std::shared_ptr<void> ownContext) {
    return std::make_unique<GlesDevice>(size, std::move(ownContext));
}
