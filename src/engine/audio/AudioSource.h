#pragma once

#include "engine/audio/Mixer.h"
#include "engine/scene/Component.h"

// A place in the scene that sounds: a miner's pick, the ore orb. It moves with its object and falls silent
// when that is switched off.
class AudioSource : public Component {
public:
    SoundClipPtr clip;    // what Play plays
    bool loops = false;
    float volume = 1;
    float minDistance = 1;
    float maxDistance = 500;
    bool isEverywhere = false;    // heard at the same volume from anywhere
    SoundGroup group = SoundGroup::Effects;

    void Play(float startsAt = 0);
    void Stop();
    bool IsPlaying() const { return m_mixer->IsPlaying(m_voice); }
    float Position() const { return m_mixer->Position(m_voice); }
    void PlayOneShot(const SoundClipPtr& sound, float scale = 1);    // over whatever sounds already

protected:
    void LateUpdate() override;
    void OnSwitchOff() override { Stop(); }

private:
    Mixer::Place PlaceNow() const { return {GetObject().Position(), minDistance, maxDistance}; }
    VoiceId Start(const SoundClipPtr& sound, float scale, bool isLoop, float startsAt);

    Injected<Mixer> m_mixer;
    VoiceId m_voice = 0;

    HAS_FIELDS(AudioSource);
};
