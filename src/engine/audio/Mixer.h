#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/base/Clock.h"
#include "engine/base/Enum.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

ENUM(SoundGroup, Music, Effects)

using VoiceId = uint32_t;    // 0: none. The number of a voice that has ended is never used again.

// Everything that sounds. Two groups with a volume in decibels, any number of voices over one another, a
// limiter behind them. A sound that is missing is simply not heard: every call takes an empty clip and an
// ended voice.
//
// Mixing happens on the sound library's thread. The game runs just the same without any device.
class Mixer {
public:
    NESTED_ENUM(Output, Device, Silent, Buffer)    // Buffer: whoever calls Render gets what would be heard

    explicit Mixer(Services& services, Output output = Output::Device);
    ~Mixer();

    struct Place {
        Vec3 position{0};
        float minDistance = 1;      // full volume up to here
        float maxDistance = 500;    // no quieter beyond
    };
    struct Settings {
        SoundGroup group = SoundGroup::Effects;
        float volume = 1;    // up to 4
        float pitch = 1;     // 2 is an octave higher, and half as long
        bool loops = false;
        float startsAt = 0;              // seconds
        const Place* place = nullptr;    // in space, for clips of one channel; none: everywhere
    };
    VoiceId Play(const SoundClipPtr& clip, const Settings& settings);
    void Stop(VoiceId voice);    // without a click
    void SetVolume(VoiceId voice, float volume);
    void SetPlace(VoiceId voice, const Place& place);
    bool IsPlaying(VoiceId voice) const;
    float Position(VoiceId voice) const;    // seconds within the clip

    void SetGroupVolume(SoundGroup group, float decibels);    // -80 and less: silence
    float GroupVolume(SoundGroup group) const;
    void SetListener(const Vec3& position, const Vec3& forward, const Vec3& up);

    // While nobody sees the game it is silent. What sounded goes on from the same place, loops that have
    // begun in between are heard then, and other sounds of that time never.
    void SetPaused(bool isPaused);

    void Update();    // once a frame: voices that have ended make room

    // Output::Buffer only: what is heard next, stereo, interleaved.
    static constexpr int kBufferRate = 44100;
    std::vector<float> Render(float seconds);

private:
    struct Voice;
    struct Library;    // what the sound library knows

    Voice* Find(VoiceId id) const;
    bool MakeRoomFor(const Settings& settings);
    void Apply(const Voice& voice) const;

    Injected<TimeSource> m_time;
    std::unique_ptr<Library> m_library;    // none: silent
    std::vector<std::unique_ptr<Voice>> m_voices;
    float m_decibels[EnumCount<SoundGroup>()] = {};
    Vec3 m_listener{0};
    VoiceId m_lastId = 0;
    std::optional<double> m_pausedAt;
};
