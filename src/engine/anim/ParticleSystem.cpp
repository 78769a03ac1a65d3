/*
 * Simulates short-lived particles in world space and draws them as squares. Play and Stop decide
 * whether new ones are due; Advance moves and ages those that live, drops the dead, and emits what
 * the rate has added up to. Emit can also be called directly, whether the system plays or not.
 * Draw builds the corners anew from the living particles and makes the device's buffer and mesh
 * when there is first something to show; OnEnd frees them.
 */
#include "engine/anim/ParticleSystem.h"

#include "engine/anim/Animations.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/Textures.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <numbers>

FIELDS(ParticleSystem, Renderer, optional(picture), optional(isAdditive), optional(most), optional(rate),
       optional(duration), optional(playsWhenOn), optional(life), optional(size), optional(speed),
       optional(spread), optional(radius), optional(gravity), optional(turning), optional(colors),
       optional(sizes))

namespace {
// Six of these make a square. They share the centre and differ in offset and place. Draw describes
// this layout to the device, so a new field that the shader is to read needs an attribute there.
struct Corner {
    Vec3 centre;
    Vec2 offset;    // to the right and up, as the camera sees it
    Vec2 place;     // in the picture
    uint8_t color[4];
};

// The value at a share of the life, from entries at even distances.
template <class T, class Mix>
T Over(const std::vector<T>& entries, float share, const T& otherwise, Mix mix) {
    if (entries.empty()) return otherwise;
    // With three entries and a share of 0.75, place is 1.5: entries 1 and 2 are mixed half and
    // half. At a share of 1 both indices stop at the last entry, so nothing is read beyond the
    // end.
    const float place = share * static_cast<float>(entries.size() - 1);
    const size_t from = std::min(static_cast<size_t>(place), entries.size() - 1);
    return mix(entries[from], entries[std::min(from + 1, entries.size() - 1)],
               place - static_cast<float>(from));
}

Color Mixed(const Color& a, const Color& b, float share) {
    return {glm::mix(a.r, b.r, share), glm::mix(a.g, b.g, share), glm::mix(a.b, b.b, share),
            glm::mix(a.a, b.a, share)};
}
}    // namespace

void ParticleSystem::OnCreate() {
    castsShadows = false;
    // Seeded from the name, so systems on objects of the same name draw the same row of random
    // numbers.
    m_random.seed(static_cast<unsigned>(std::hash<std::string>()(GetObject().Name())) | 1);
    m_material.shader = "particles";
    m_material.isTransparent = true;
    // The blending is chosen here once; a later change of isAdditive doesn't reach the material.
    m_material.state = {.blend = isAdditive ? DrawState::Blend::Additive : DrawState::Blend::Alpha,
                        .cull = DrawState::Cull::None,
                        .writesDepth = false};
    m_material.hasValues = true;
}

void ParticleSystem::OnSwitchOn() {
    Renderer::OnSwitchOn();
    m_animations->Enter(*this);
    if (playsWhenOn) Play();
}

void ParticleSystem::OnSwitchOff() {
    Renderer::OnSwitchOff();
    m_animations->Leave(*this);
    m_particles.clear();
    m_isPlaying = false;
}

void ParticleSystem::OnEnd() {
    // Draw makes buffer and mesh together, so the mesh answers for both.
    if (!m_mesh) return;
    m_device->FreeMesh(m_mesh);
    m_device->FreeBuffer(m_buffer);
}

void ParticleSystem::Play() {
    m_isPlaying = true;
    // Playing anew also starts the duration again and forgets a particle that was partly due.
    m_played = m_owed = 0;
}

void ParticleSystem::Stop() { m_isPlaying = false; }

void ParticleSystem::Restart() {
    m_particles.clear();
    Play();
}

float ParticleSystem::Between(const Vec2& range) {
    // The distribution needs its upper end at or above the lower one. A range of {2, 2} becomes a
    // sliver above 2, and a reversed {3, 1} gives about 3.
    return std::uniform_real_distribution<float>(range.x, std::max(range.y, range.x + 1e-6f))(m_random);
}

void ParticleSystem::Emit(int count, const Vec3& position, bool withShape, const Color& tint) {
    // The cosine is the lowest height at which a direction may end on a ball of radius 1: about
    // 0.87 for 30 degrees, -1 for 180, the whole ball. Heights drawn evenly give directions spread
    // evenly over the surface.
    const float widest = std::cos(glm::radians(std::clamp(spread, 0.0f, 180.0f)));
    const auto direction = [this](float lowest) {    // evenly over the cap of a ball
        const float up = Between({lowest, 1}), turn = Between({0, 2 * std::numbers::pi_v<float>});
        const float out = std::sqrt(std::max(1 - up * up, 0.0f));
        return Vec3(out * std::cos(turn), up, out * std::sin(turn));
    };
    for (int i = 0; i < count; ++i) {
        Particle& particle = m_particles.emplace_back();
        particle.position = position;
        particle.tint = tint;
        // The cube root fills the ball evenly: the inner half of the radius holds an eighth of the
        // volume, and 0.125 gives just 0.5. Without it the particles would crowd at the centre.
        if (withShape && radius > 0) particle.position += direction(-1) * radius * std::cbrt(Between({0, 1}));
        particle.speed = GetObject().Rotation() * direction(widest) * Between(speed);
        // Draw divides by the life, so it mustn't be zero.
        particle.life = std::max(Between(life), 1e-3f);
        particle.size = Between(size);
        particle.angle = turning == 0 ? 0 : Between({0, 360});
        particle.turning = Between({-turning, turning});
    }
    // New particles are appended, so the oldest stand in front. With 103 alive and a most of 100,
    // the first three go. A negative most counts as 0.
    if (static_cast<int>(m_particles.size()) > most)
        m_particles.erase(m_particles.begin(), m_particles.end() - std::max(most, 0));
}

void ParticleSystem::Advance(float seconds) {
    for (Particle& particle : m_particles) {
        particle.age += seconds;
        particle.speed.y -= gravity * seconds;
        particle.position += particle.speed * seconds;
        particle.angle += particle.turning * seconds;
    }
    // Keeps the order of those that remain, on which the trimming in Emit relies. This comes
    // before the question whether the system plays, so that particles live on after Stop.
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
    if (!m_isPlaying) return;
    // Fractions are carried over: at a rate of 10 and steps of 0.04 seconds the third step reaches
    // 1.2, emits one and keeps 0.2. The upper limit keeps a very long step from making particles
    // that would be trimmed at once.
    m_owed = std::min(m_owed + rate * seconds, static_cast<float>(most));
    if (const int due = static_cast<int>(m_owed); due > 0) {
        m_owed -= static_cast<float>(due);
        Emit(due, GetObject().Position());
    }
    m_played += seconds;
    if (duration > 0 && m_played >= duration) m_isPlaying = false;
}

Bounds ParticleSystem::WorldBounds() {
    Bounds bounds;
    for (const Particle& particle : m_particles) {
        // The whole size to each side, not half of it, leaves room for turned squares, whose
        // corners reach about 0.71 of the size from the centre.
        bounds.Add(particle.position - particle.size);
        bounds.Add(particle.position + particle.size);
    }
    return bounds;
}

void ParticleSystem::AddTo(DrawList& list) { list.ownDrawers.push_back(this); }

void ParticleSystem::Draw(RenderContext& context, const CameraView&) {
    std::vector<Corner> corners;
    corners.reserve(m_particles.size() * 6);
    for (const Particle& particle : m_particles) {
        const float share = std::min(particle.age / particle.life, 1.0f);
        const Color color = Over(colors, share, Color{}, Mixed);
        // The tint is absent for the first eighth of the life and complete at a quarter; at a
        // share of 0.1875 it is half there.
        const Color tint = Mixed(Color{}, particle.tint, std::clamp(share * 8 - 1, 0.0f, 1.0f));
        const float half = particle.size / 2 * Over(sizes, share, 1.0f, [](float a, float b, float t) {
                               return glm::mix(a, b, t);
                           });
        const float angle = glm::radians(particle.angle);
        // Both axes are half a side long, and up is right turned by 90 degrees.
        const Vec2 right = Vec2(std::cos(angle), std::sin(angle)) * half, up(-right.y, right.x);
        // Takes -1 or 1 for each direction. The picture is counted from its top: corner (-1, -1)
        // gets place (0, 1), and (1, 1) gets (1, 0).
        const auto add = [&](float x, float y) {
            Corner& corner = corners.emplace_back(
                Corner{particle.position, right * x + up * y, Vec2(x, -y) * 0.5f + 0.5f, {}});
            const float parts[] = {color.r * tint.r, color.g * tint.g, color.b * tint.b, color.a * tint.a};
            for (int c = 0; c < 4; ++c)
                corner.color[c] = static_cast<uint8_t>(std::lround(std::clamp(parts[c], 0.0f, 1.0f) * 255));
        };
        // Two triangles along a shared diagonal. The mesh has no indices, so the two corners on it
        // are written twice.
        add(-1, -1), add(1, -1), add(1, 1);
        add(-1, -1), add(1, 1), add(-1, 1);
    }
    if (corners.empty()) return;
    if (!m_mesh) {
        using Type = VertexAttribute::Type;
        m_buffer = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{
            m_buffer,
            sizeof(Corner),
            {{.location = 0, .components = 3, .offset = offsetof(Corner, centre)},
             {.location = 1, .components = 2, .offset = offsetof(Corner, offset)},
             {.location = 2, .components = 2, .offset = offsetof(Corner, place)},
             {.location = 3,
              .components = 4,
              .type = Type::UnsignedByte,
              .normalized = true,
              .offset = offsetof(Corner, color)}}};
        m_mesh = m_device->MakeMesh({&stream, 1}, 0, false);
    }
    m_device->ReplaceBuffer(m_buffer, corners.size() * sizeof(Corner), corners.data());
    m_material.values.SetTexture("_MainTex", m_textures->Get(picture));
    if (context.Use(m_material)) m_device->Draw(m_mesh, 0, static_cast<int>(corners.size()));
}
