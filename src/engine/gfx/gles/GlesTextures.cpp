/*
 * Makes textures and renderbuffers, fills them and counts the memory of pictures. Make fixes size,
 * levels and layers for good, so another size needs another texture. The uploads and layer copies
 * work on whatever is bound to the active unit, which is why they first bind their texture to unit
 * 0 through GlesState. Free tells GlesState too, or a new texture given the same name might not
 * get bound.
 */
#include "engine/gfx/gles/GlesTextures.h"

#include "engine/gfx/HalfPicture.h"
#include "engine/gfx/gles/GlesState.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>

namespace {
// What OpenGL stores, then how the pixels handed to it are laid out. The bytes are for one pixel
// and serve the counts of uploads and memory.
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
// Catches a format added without a row here, but not rows in the wrong order.
static_assert(std::size(kLayouts) == EnumCount<TextureInfo::Format>());

const PixelLayout& LayoutOf(const TextureInfo& info) { return kLayouts[static_cast<int>(info.format)]; }
}    // namespace

TextureId GlesTextures::Make(const TextureInfo& info) {
    const PixelLayout& layout = LayoutOf(info);
    GlesTexture texture{.info = info};
    // Several samples need a renderbuffer. It can be drawn into but not sampled, so it gets no
    // levels, filter or edges.
    if (info.samples > 1) {
        texture.kind = GL_RENDERBUFFER;
        glGenRenderbuffers(1, &texture.name);
        glBindRenderbuffer(GL_RENDERBUFFER, texture.name);
        GLint most = 1;
        glGetIntegerv(GL_MAX_SAMPLES, &most);
        // Asking for more samples than the driver has is an error, so the wish is cut to its
        // limit.
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, std::min(info.samples, most), layout.internal,
                                         info.width, info.height);
        return m_textures.Add(texture);
    }

    texture.kind = info.layers > 0 ? GL_TEXTURE_2D_ARRAY : GL_TEXTURE_2D;
    glGenTextures(1, &texture.name);
    m_state.BindTexture(0, texture.kind, texture.name);
    const int larger = std::max(info.width, info.height);
    // One level for each halving down to 1: for 300 x 200 the larger side has 9 bits, and 300,
    // 150, 75, 37, 18, 9, 4, 2, 1 are nine levels.
    const int levels = info.filter == TextureInfo::Filter::Mipmapped
                           ? static_cast<int>(std::bit_width(unsigned(larger)))
                           : 1;
    if (info.layers > 0)
        glTexStorage3D(texture.kind, levels, layout.internal, info.width, info.height, info.layers);
    else
        glTexStorage2D(texture.kind, levels, layout.internal, info.width, info.height);

    const bool isShadow = info.format == TextureInfo::Format::Shadow;
    // OpenGL ES can't smooth plain depth values. Shadow textures are let through because they
    // yield results of comparisons instead.
    const bool isSmooth =
        info.filter != TextureInfo::Filter::Nearest && info.format != TextureInfo::Format::Depth;
    glTexParameteri(texture.kind, GL_TEXTURE_MAG_FILTER, isSmooth ? GL_LINEAR : GL_NEAREST);
    // A mipmapped texture of 1 x 1 has a single level and takes the plain filter.
    glTexParameteri(texture.kind, GL_TEXTURE_MIN_FILTER,
                    levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : (isSmooth ? GL_LINEAR : GL_NEAREST));
    const GLint edge = info.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(texture.kind, GL_TEXTURE_WRAP_S, edge);
    glTexParameteri(texture.kind, GL_TEXTURE_WRAP_T, edge);
    if (isShadow) {
        // A shadow sampler needs this mode: it gives 1 where the reference is no farther than the
        // stored depth.
        glTexParameteri(texture.kind, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
        glTexParameteri(texture.kind, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    }
    return m_textures.Add(texture);
}

void GlesTextures::Upload(TextureId id, int layer, const Rect& area, const void* pixels) {
    GlesTexture& texture = m_textures[id];
    // From now on PictureBytes counts it; textures that are only drawn into stay out.
    texture.isPicture = true;
    const PixelLayout& layout = LayoutOf(texture.info);
    const GLint x = static_cast<GLint>(area.x), y = static_cast<GLint>(area.y);
    const GLsizei width = static_cast<GLsizei>(area.width), height = static_cast<GLsizei>(area.height);
    Bind(0, id);
    if (texture.kind == GL_TEXTURE_2D_ARRAY)
        glTexSubImage3D(texture.kind, 0, x, y, layer, width, height, 1, layout.format, layout.type, pixels);
    else
        glTexSubImage2D(texture.kind, 0, x, y, width, height, layout.format, layout.type, pixels);
    // Widened before multiplying, so that a large area can't overflow an int.
    m_state.frame.uploadedBytes += int64_t{width} * height * layout.bytes;
}

// The smaller sizes are made without the driver: one that draws with the processor compiles a program for
// each of them, anew at each start.
void GlesTextures::UploadMipmapped(TextureId id, const Picture& picture) {
    // This fills level 0 and leaves the texture bound for the levels below. It has to be made as
    // Mipmapped and in the picture's size, or those levels have no storage.
    Upload(id, 0, {0, 0, static_cast<float>(picture.width), static_cast<float>(picture.height)},
           picture.pixels.data());
    Picture smaller;
    const Picture* last = &picture;
    for (int level = 1; last->width > 1 || last->height > 1; ++level) {
        // From the second round on, last points at smaller itself: the half is finished before it
        // replaces what it was made from.
        smaller = HalfOf(*last);
        last = &smaller;
        glTexSubImage2D(m_textures[id].kind, level, 0, 0, smaller.width, smaller.height, GL_RGBA,
                        GL_UNSIGNED_BYTE, smaller.pixels.data());
    }
}

void GlesTextures::CopyLayers(TextureId from, TextureId to, int layers) {
    const GlesTexture &source = m_textures[from], &copy = m_textures[to];
    // A framebuffer made for the moment does the reading, while the target drawn into stays bound
    // as it was.
    const GLuint target = m_state.Target();
    GLuint reader = 0;
    glGenFramebuffers(1, &reader);
    m_state.BindTargets(reader, target);
    Bind(0, to);
    for (int layer = 0; layer < layers; ++layer) {
        glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, source.name, 0, layer);
        // Copies from the bound read framebuffer into the texture on the active unit, without the
        // pixels passing through our memory.
        glCopyTexSubImage3D(copy.kind, 0, 0, 0, layer, 0, 0, source.info.width, source.info.height);
    }
    // Bound before the reader is deleted, so GlesState no longer holds the reader's name and
    // needn't be told to forget it.
    m_state.BindTarget(target);
    glDeleteFramebuffers(1, &reader);
}

void GlesTextures::Free(TextureId id) {
    const std::optional<GlesTexture> texture = m_textures.Take(id);
    if (!texture) return;
    // Renderbuffers and textures are numbered apart, so the wrong call could delete another object
    // of the same number.
    if (texture->kind == GL_RENDERBUFFER)
        glDeleteRenderbuffers(1, &texture->name);
    else
        glDeleteTextures(1, &texture->name);
    m_state.ForgetTexture(texture->name);
}

void GlesTextures::FreeAll() {
    for (TextureId id = 1; id < m_textures.Size(); ++id) Free(id);
}

void GlesTextures::Bind(int unit, TextureId id) {
    m_state.BindTexture(unit, m_textures[id].kind, m_textures[id].name);
}

int64_t GlesTextures::PictureBytes() const {
    int64_t bytes = 0;
    for (TextureId id = 1; id < m_textures.Size(); ++id) {
        const TextureInfo& info = m_textures[id].info;
        if (!m_textures[id].isPicture) continue;
        // A texture without layers has 0 of them and counts as one.
        const int64_t own =
            int64_t{info.width} * info.height * std::max(info.layers, 1) * LayoutOf(info).bytes;
        // Each level has a quarter of the pixels of the one before, and 1 + 1/4 + 1/16 and so on
        // comes to 4/3: 256 x 256 at 4 bytes is 262144, with its levels about 349525.
        bytes += info.filter == TextureInfo::Filter::Mipmapped ? own * 4 / 3 : own;
    }
    return bytes;
}
