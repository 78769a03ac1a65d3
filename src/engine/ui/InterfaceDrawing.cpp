/*
 * Turns the vertex lists of a Painter into draws on the device. Draw makes the shared corner
 * buffers on its first call, renews the table of looks and the vertex buffers where their content
 * differs, and ends in DrawAll, directly or by way of the KeptOverlay. Send and DrawAll walk the
 * painter's batches in the same order and both skip empty ones, so that a running number finds the
 * same entry of m_batches in both. The copies in Batch::sent and the counter m_timesSent tell what
 * has changed, and feed the key by which the overlay recognizes an interface at rest.
 */
#include "engine/ui/InterfaceDrawing.h"

#include "engine/base/Contains.h"
#include "engine/base/Fingerprint.h"
#include "engine/base/Log.h"
#include "engine/gfx/Shaders.h"
#include "engine/ui/Fonts.h"
#include "engine/ui/Grains.h"
#include "engine/ui/Pictures.h"

#include <algorithm>
#include <cstring>

namespace {
const Uniform kPlace("_Place"), kUnits("_Units"), kLetters("_Letters"), kPictures("_Pictures"),
    kGrains("_Grains"), kTexture("_Texture"), kLooks("Looks");

constexpr int kMostLooks = 200;    // 16 KB, which every device has

// One row of the shader's table of looks.
struct Look {
    uint32_t border, highlight, lip, innerShadow;
    uint32_t shadow, top, bottom, grain;
    float radius[4];
    float widths[4];
    float shadows[4];
};
// Eight numbers of 4 bytes and three groups of 16 make 32 + 48 = 80 bytes, without gaps. A field
// added or moved here has to be matched in the shader's table.
static_assert(sizeof(Look) == 80);

// Two triangles for a quad, 0 1 2 and 2 1 3, sharing the edge from 1 to 2. Backward puts the last
// quad first: for two quads the list is 4 5 6 6 5 7, then 0 1 2 2 1 3.
std::vector<uint32_t> QuadCorners(int quads, bool backward) {
    std::vector<uint32_t> corners;
    corners.reserve(size_t(quads) * 6);
    for (int i = 0; i < quads; ++i) {
        const uint32_t first = static_cast<uint32_t>(backward ? quads - 1 - i : i) * 4;
        for (const uint32_t corner : {0, 1, 2, 2, 1, 3}) corners.push_back(first + corner);
    }
    return corners;
}
}    // namespace

InterfaceDrawing::~InterfaceDrawing() = default;    // the device frees what is left

InterfaceDrawing::Batch InterfaceDrawing::MakeBatch(BufferId corners) {
    Batch batch;
    // Empty for now: Send fills it through ReplaceBuffer, and the mesh goes on using the same
    // buffer.
    batch.buffer = m_device->MakeBuffer(0, nullptr, true);
    using Type = VertexAttribute::Type;
    const Device::VertexStream stream{
        batch.buffer,
        sizeof(PaintVertex),
        {{.location = 0, .components = 3, .offset = offsetof(PaintVertex, x)},
         {.location = 1, .components = 2, .offset = offsetof(PaintVertex, s)},
         {.location = 2,
          .components = 4,
          .type = Type::UnsignedByte,
          .normalized = true,
          .offset = offsetof(PaintVertex, color)},
         {.location = 3, .components = 4, .type = Type::UnsignedShort, .offset = offsetof(PaintVertex, a)}}};
    batch.mesh = m_device->MakeMesh(std::span(&stream, 1), corners, true);
    return batch;
}

void InterfaceDrawing::Prepare() {
    // m_forward doubles as the mark that all this is done, since it stays 0 until the buffers are
    // made.
    if (m_forward != 0) return;
    const std::vector<uint32_t> forward = QuadCorners(kMostQuads, false),
                                backward = QuadCorners(kMostQuads, true);
    // 32768 quads have 131072 vertices, more than 16 bits can number, hence 4 bytes for a corner.
    m_forward = m_device->MakeBuffer(forward.size() * 4, forward.data(), false);
    m_backward = m_device->MakeBuffer(backward.size() * 4, backward.data(), false);
    m_covering = MakeBatch(m_backward);
    m_grained = MakeBatch(m_backward);
}

void InterfaceDrawing::SendLooks() {
    if (m_looksRevision == m_styles->Revision()) return;
    m_looksRevision = m_styles->Revision();
    // The table has its full 200 rows, with zeros behind the last shape, because DrawAll binds 200
    // * 80 = 16000 bytes however few shapes there are.
    std::vector<Look> looks(kMostLooks);
    const std::vector<ShapeStyle>& shapes = m_styles->Shapes();
    if (shapes.size() > kMostLooks)
        LogError(this, "There are {} shapes, {} too many", shapes.size(), shapes.size() - kMostLooks);
    for (size_t i = 0; i < std::min<size_t>(shapes.size(), kMostLooks); ++i) {
        const ShapeStyle& shape = shapes[i];
        looks[i] = {Pack(shape.border.color),
                    Pack(shape.highlight.color),
                    Pack(shape.lip.color),
                    Pack(shape.innerShadow.color),
                    Pack(shape.shadow.color),
                    Pack(shape.top),
                    Pack(shape.bottom),
                    static_cast<uint32_t>(shape.grain),
                    {shape.radius[0], shape.radius[1], shape.radius[2], shape.radius[3]},
                    {shape.border.width, shape.highlight.width, shape.lip.width, shape.innerShadow.y},
                    {shape.innerShadow.blur, shape.shadow.y, shape.shadow.blur, shape.shadow.spread}};
    }
    if (m_looks == 0)
        m_looks = m_device->MakeBuffer(looks.size() * sizeof(Look), looks.data(), true);
    else
        m_device->ReplaceBuffer(m_looks, looks.size() * sizeof(Look), looks.data());
}

// The key takes in no vertices: a buffer that had to be sent raises m_timesSent, and that shows in
// the key. Kind, effort and texture are added by themselves, since they can change while the
// vertices stay the same.
uint64_t InterfaceDrawing::Send(const Painter& painter) {
    Send(m_covering, painter.covering);
    Send(m_grained, painter.coveringGrained);
    Fingerprint all;
    size_t number = 0;
    for (const std::unique_ptr<PaintQueue::Batch>& next : painter.queue.Batches()) {
        if (next->vertices.empty()) continue;
        // m_batches grows with the number of filled batches and doesn't shrink, so that later
        // calls find their buffers and meshes ready.
        if (number == m_batches.size()) m_batches.push_back(MakeBatch(m_forward));
        Send(m_batches[number++], next->vertices);
        all.Add(next->kind);
        all.Add(next->effort);
        all.Add(next->texture);
    }
    all.Add(m_timesSent);
    all.Add(m_looksRevision);
    return all.Value();
}

void InterfaceDrawing::Send(Batch& batch, const std::vector<PaintVertex>& vertices) {
    const size_t bytes = vertices.size() * sizeof(PaintVertex);
    // Compared byte by byte with the copy of what was sent last. Two empty lists count as equal
    // without a call to memcmp, as their pointers may be null.
    if (batch.sent.size() == vertices.size() &&
        (bytes == 0 || std::memcmp(batch.sent.data(), vertices.data(), bytes) == 0))
        return;
    batch.sent = vertices;
    ++m_timesSent;
    m_device->ReplaceBuffer(batch.buffer, bytes, vertices.data());
}

void InterfaceDrawing::UseProgram(const char* name, std::initializer_list<const char*> keywords,
                                  const Mat4& place, float units) {
    // The keywords choose the variant that Get returns. They go off again right after, or the next
    // program would be fetched with them too.
    for (const char* keyword : keywords) m_shaders->SwitchKeyword(keyword, true);
    const ProgramId program = m_shaders->Get(name).id;
    m_device->UseProgram(program);
    for (const char* keyword : keywords) m_shaders->SwitchKeyword(keyword, false);
    m_device->SetUniform(kPlace, place);
    m_device->SetUniform(kUnits, units);
    // The program itself is asked, so a variant without this uniform gets no texture. Units 0, 1
    // and 3 belong to the letters, the pictures and a batch's own texture in DrawAll.
    if (Contains(m_device->UniformsOf(program), kGrains))
        m_device->SetTexture(kGrains, 2, m_grains->Texture());
}

void InterfaceDrawing::DrawCovering(const Batch& batch) {
    const int quads = std::min<int>(static_cast<int>(batch.sent.size() / 4), kMostQuads);
    // The backward corners begin with quad 32767 and end with quad 0, so the quads in use stand at
    // the end. With 2 quads the draw starts at corner 196596 and takes 12: quad 1, then quad 0.
    // What was painted last comes first, and its depth can spare the pixels behind it.
    m_device->Draw(batch.mesh, (kMostQuads - quads) * 6, quads * 6);
}

void InterfaceDrawing::Draw(const Painter& painter, const Mat4& place, float units, bool overEverything) {
    Prepare();
    SendLooks();
    // Has to follow SendLooks, because the key takes in m_looksRevision.
    const uint64_t key = Send(painter);
    const auto draw = [&] { DrawAll(painter, place, units, overEverything); };
    if (!overEverything) return draw();
    std::vector<const KeptOverlay::Quads*> painted = {&painter.covering, &painter.coveringGrained};
    for (const std::unique_ptr<PaintQueue::Batch>& batch : painter.queue.Batches())
        painted.push_back(&batch->vertices);
    // Show may call draw itself to fill its picture. On false nothing has reached the target yet,
    // so it is drawn here.
    if (!m_keptOverlay.Show(key, painted, draw)) draw();
}

void InterfaceDrawing::DrawAll(const Painter& painter, const Mat4& place, float units, bool overEverything) {
    const float far = 1;
    DrawState state;
    state.cull = DrawState::Cull::None;
    if (overEverything) {
        m_device->SetState(state);
        // Only the depth is cleared: the colours of the scene stay beneath the overlay. For
        // canvases within the scene this is left out, since the depth there has to hide them.
        m_device->Clear(nullptr, &far);
        if (!painter.covering.empty()) {
            UseProgram("interfaceFill", {}, place, units);
            DrawCovering(m_covering);
        }
        if (!painter.coveringGrained.empty()) {
            UseProgram("interfaceFill", {"_GRAINED"}, place, units);
            DrawCovering(m_grained);
        }
    }

    // The rest is blended in the order of the queue. Covering quads still hide what lies behind
    // them, but nothing here writes depth, or a see-through pixel could cut out what is painted
    // later.
    state.blend = DrawState::Blend::Premultiplied;
    state.writesDepth = false;
    m_device->SetState(state);
    size_t number = 0;
    for (const std::unique_ptr<PaintQueue::Batch>& next : painter.queue.Batches()) {
        if (next->vertices.empty()) continue;
        switch (next->kind) {
            case PaintKind::Fill:
                UseProgram("interfaceFill", {}, place, units);
                break;
            case PaintKind::GrainedFill:
                UseProgram("interfaceFill", {"_GRAINED"}, place, units);
                break;
            case PaintKind::Shapes:
                if (next->effort == 0) UseProgram("interfaceShape", {"_PLAIN"}, place, units);
                if (next->effort == 1) UseProgram("interfaceShape", {}, place, units);
                if (next->effort == 2) UseProgram("interfaceShape", {"_GRAINED"}, place, units);
                break;
            case PaintKind::Hexagons:
                UseProgram("interfaceShape", {"_HEX", "_GRAINED"}, place, units);
                break;
            case PaintKind::Letters:
                if (overEverything)
                    UseProgram("interfaceLetters", {}, place, units);
                else
                    UseProgram("interfaceLetters", {"_IN_SCENE"}, place, units);
                m_device->SetTexture(kLetters, 0, m_fonts->Picture());
                break;
            case PaintKind::Pictures:
                UseProgram("interfacePictures", {next->texture ? "_OWN_TEXTURE" : "_LAYERS"}, place, units);
                if (next->texture)
                    m_device->SetTexture(kTexture, 3, next->texture);
                else
                    m_device->SetTexture(kPictures, 1, m_pictures->Texture());
                break;
        }
        m_device->SetUniformBlock(kLooks, 0, m_looks, 0, kMostLooks * sizeof(Look));
        // Twelve vertices are 3 quads and so 18 corners. The count stops at kMostQuads, where the
        // corner buffer ends. The number moves on only for batches that are drawn, in step with
        // Send.
        m_device->Draw(m_batches[number++].mesh, 0,
                       std::min<int>(static_cast<int>(next->vertices.size() / 4), kMostQuads) * 6);
    }
}
