#pragma once

#include "engine/gfx/Device.h"
#include "engine/gfx/Renderer.h"

#include <random>

class Animations;
class Textures;

// Small pictures that fly, fade and fall: chips, sparks, smoke. They live in the world: where the system goes
// afterwards doesn't move them.
class ParticleSystem : public Renderer {
public:
    std::string picture;    // "tex.fx.soft"; empty: a plain square
    bool isAdditive = false;
    int most = 100;               // alive at once; the oldest go first
    float rate = 10;              // a second, while it plays
    float duration = 0;           // seconds of playing; 0: until it is stopped
    bool playsWhenOn = false;     // begins whenever its object is switched on
    Vec2 life{0.5f, 1};           // seconds, from and to
    Vec2 size{0.3f, 0.5f};        // units
    Vec2 speed{1, 2};             // units a second
    float spread = 30;            // degrees around the object's y axis into which they fly; 180: everywhere
    float radius = 0;             // of the ball in which they begin
    float gravity = 0;            // units a second, a second
    float turning = 0;            // degrees a second, to either side
    std::vector<Color> colors;    // over the life, evenly, as displayed; none: white
    std::vector<float> sizes;     // over the life, times the size; none: 1

    void Play();       // on an object that is off: as soon as it is on
    void Stop();       // no new ones; those that live go on
    void Restart();    // without those that live
    bool IsPlaying() const { return m_isPlaying; }
    bool IsEmpty() const { return m_particles.empty(); }

    // Some at once, wherever in the world. With the shape they begin within its radius. They take on the tint
    // in the first quarter of their lives: a flash stays white.
    void Emit(int count, const Vec3& position, bool withShape = true, const Color& tint = {});

    Bounds WorldBounds() override;
    void AddTo(DrawList& list) override;
    void Draw(RenderContext& context, const CameraView& view) override;

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;
    void OnEnd() override;

private:
    friend class Animations;
    struct Particle {
        Vec3 position, speed;
        float age = 0, life = 1, size = 1, angle = 0, turning = 0;
        Color tint;
    };

    void Advance(float seconds);
    float Between(const Vec2& range);

    Injected<Animations> m_animations;
    Injected<Device> m_device;
    Injected<Textures> m_textures;
    std::vector<Particle> m_particles;    // the oldest first
    std::minstd_rand m_random;
    bool m_isPlaying = false;
    float m_played = 0, m_owed = 0;    // seconds; particles that are due
    Material m_material;
    BufferId m_buffer = 0;
    MeshId m_mesh = 0;

    HAS_FIELDS(ParticleSystem);
};
