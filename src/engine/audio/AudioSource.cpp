/*
 * Plays clips through the mixer from where its object stands. Play keeps the id of its voice, so
 * that Stop can end it and LateUpdate can pass on volume and place. One-shots keep none: they stay
 * where they began, and Stop doesn't reach them.
 */
#include "engine/audio/AudioSource.h"

FIELDS(AudioSource, Component, optional(loops), optional(volume), optional(minDistance),
       optional(maxDistance), optional(isEverywhere), optional(group))

VoiceId AudioSource::Start(const SoundClipPtr& sound, float scale, bool isLoop, float startsAt) {
    if (!IsActive()) return 0;
    // Lives until the end of this call, so the mixer has to copy it.
    const Mixer::Place place = PlaceNow();
    return m_mixer->Play(sound, {.group = group,
                                 .volume = volume * scale,
                                 .loops = isLoop,
                                 .startsAt = startsAt,
                                 .place = isEverywhere ? nullptr : &place});
}

void AudioSource::Play(float startsAt) {
    Stop();
    m_voice = Start(clip, 1, loops, startsAt);
}

void AudioSource::Stop() {
    m_mixer->Stop(m_voice);
    m_voice = 0;
}

void AudioSource::PlayOneShot(const SoundClipPtr& sound, float scale) { Start(sound, scale, false, 0); }

void AudioSource::LateUpdate() {
    if (m_voice == 0) return;
    m_mixer->SetVolume(m_voice, volume);
    if (!isEverywhere) m_mixer->SetPlace(m_voice, PlaceNow());
}
