/*
 * Saves drawing a resting view anew each frame by copying a picture of it. Show counts the frames
 * for which the subject's key has stayed the same; after a rest it draws m_shade, a frame later
 * m_picture, and from then on copies colours from m_picture and depths from m_shade into the
 * camera target. LayShadows needs both pictures, so it may only follow a Show that returned true.
 * BeginFrame counts the frames without use and frees the pictures after a while.
 */
#include "engine/gfx/StillPicture.h"

#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/Shaders.h"

#include <glm/matrix.hpp>

#include <utility>

namespace {
constexpr int kRest = 8;    // frames: a finger that halts for a moment isn't worth a picture
constexpr int kKeptStillFrames = 60;
constexpr int kSamples = 4;
}    // namespace

StillPicture::~StillPicture() = default;

void StillPicture::BeginFrame() {
    if (!m_shade || ++m_unusedFor <= kKeptStillFrames) return;
    m_picture = nullptr;
    m_shade = nullptr;
    // Show would otherwise go on counting past the frames in which it makes the pictures, and copy
    // from pictures that are gone.
    m_stillFor = 0;
}

bool StillPicture::Show(const Subject& subject) {
    if (std::exchange(m_key, subject.key) != subject.key) m_stillFor = 0;
    // A new key counts as 1 in its first frame. Frames 1 to 7 return here, the 8th draws the shade
    // and still returns false, the 9th draws the picture and shows it, and later ones only copy.
    if (++m_stillFor < kRest) return false;

    // One picture a frame, so that none takes much longer than usual.
    const IVec2 size = m_device->Size();
    const TextureInfo info{.width = size.x, .height = size.y, .filter = TextureInfo::Filter::Nearest};
    if (m_stillFor == kRest) {
        if (!m_shade || m_shade->Size() != size)
            m_shade = std::make_unique<RenderTexture>(*m_device, info, true);
        Draw(*m_shade, subject, false);
        m_unusedFor = 0;
        return false;
    }
    if (m_stillFor == kRest + 1) {
        if (!m_picture || m_picture->Size() != size)
            m_picture = std::make_unique<RenderTexture>(*m_device, info, false);
        TextureInfo smooth = info;
        smooth.samples = kSamples;
        // Lives only for this block: Copy brings its several samples down into m_picture, which
        // needs no depths of its own.
        const RenderTexture canvas(*m_device, smooth, true);
        Draw(canvas, subject, true);
        m_device->Copy(canvas.Target(), m_picture->Target(), false);
    }
    m_unusedFor = 0;
    m_device->CopyArea(m_picture->Target(), 0, subject.area, Device::Part::Color);
    // With the depths in place, movers drawn afterwards can be hidden by what stands still.
    m_device->CopyArea(m_shade->Target(), 0, subject.area, Device::Part::Depth);
    return true;
}

void StillPicture::Draw(const RenderTexture& target, const Subject& subject, bool inSun) {
    const Color black{0, 0, 0, 1};
    const float far = 1;
    m_device->SetTarget(target.Target(), subject.area);
    m_device->SetState({});
    m_device->Clear(&black, &far);
    subject.draw(inSun);
}

void StillPicture::LayShadows(std::span<const Vec2> triangles, const Mat4& view, const Rect& area,
                              ShaderValues& values) {
    if (triangles.empty()) return;
    if (!m_triangles) {
        m_corners = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{m_corners, sizeof(Vec2), {{.location = 0, .components = 2}}};
        m_triangles = m_device->MakeMesh({&stream, 1}, 0, false);
    }
    m_device->ReplaceBuffer(m_corners, triangles.size_bytes(), triangles.data());

    Mat4 toClip(1);    // from pixels and depths as they are kept
    // Takes pixels of the area to -1..1 and depths from 0..1 to -1..1. With area.x = 100 and a
    // width of 800, pixel 100 gives 0.25 - 1.25 = -1 and pixel 900 gives 2.25 - 1.25 = 1. The
    // inverse of view then leads from there to the world.
    toClip[0][0] = 2 / area.width;
    toClip[1][1] = 2 / area.height;
    toClip[2][2] = 2;
    toClip[3] = {-1 - area.x * toClip[0][0], -1 - area.y * toClip[1][1], -1, 1};
    values.Set("_PixelToWorld", glm::inverse(view) * toClip);
    values.SetTexture("_StillPicture", m_picture->Texture());
    values.SetTexture("_StillShade", m_shade->Texture());
    values.SetTexture("_StillDepth", m_shade->Depth());
    m_device->SetState({.cull = DrawState::Cull::None, .testsDepth = false, .writesDepth = false});
    if (m_shaders->Use("movingShadows", 0, values))
        m_device->Draw(m_triangles, 0, static_cast<int>(triangles.size()));
}
