#pragma once

#include "engine/audio/Mixer.h"
#include "engine/base/Services.h"
#include "engine/scene/Routine.h"

class Scene;

// Background music and the sounds over it, with a slider for each.
class AudioPlayer {
public:
    ~AudioPlayer() {
        m_fade.Stop();
        m_rest.Stop();
    }

    // Any number at once.
    VoiceId PlayOneShot(const SoundClipPtr& clip, float volumeScale, float pitch = 1);
    void StopOneShot(VoiceId voice);
    void Play(const SoundClipPtr& clip, float volume);    // music, over and over
    // One piece of music turns into another: the new one comes, then the old one goes. A wish during such a
    // change waits for its end; only the last one does.
    void CrossFade(SoundClipPtr clip, float fadeInSeconds, float fadeOutSeconds, bool loop, float volume);
    // The music steps back while something else plays, and returns where it would be by then.
    void GiveWay(float seconds);
    void Stop();

    float MusicVolume() const { return m_musicVolume; }    // sliders, 0 to 1
    float SfxVolume() const { return m_sfxVolume; }
    void SetMusicVolume(float slider);
    void SetSfxVolume(float slider);
    static float VolumeToDecibels(float slider);    // the lowest tenth is silence

private:
    struct Wish {
        SoundClipPtr clip;
        float fadeInSeconds, fadeOutSeconds;
        bool loop;
        float volume;
    };
    Routine Change(Wish wish);
    Routine StepBack(float seconds);

    Injected<Mixer> m_mixer;
    Injected<Scene> m_scene;
    VoiceId m_music = 0;
    float m_volume = 0;    // of the music that plays
    float m_musicVolume = 0, m_sfxVolume = 0;
    std::optional<Wish> m_queued;
    RoutineHandle m_fade, m_rest;
};
