/*
 * Plays effects as single voices and music as one voice, m_music, whose volume two routines may
 * move over several frames: Change swaps one piece for another, StepBack lowers it for a while.
 * The sliders act on the mixer's groups instead, apart from these volumes. Stop ends both
 * routines.
 */
#include "presentation/sound/AudioPlayer.h"

#include "engine/scene/Scene.h"

#include <algorithm>
#include <cmath>

VoiceId AudioPlayer::PlayOneShot(const SoundClipPtr& clip, float volumeScale, float pitch) {
    return m_mixer->Play(clip, {.group = SoundGroup::Effects, .volume = volumeScale, .pitch = pitch});
}

void AudioPlayer::StopOneShot(VoiceId voice) { m_mixer->Stop(voice); }

void AudioPlayer::Play(const SoundClipPtr& clip, float volume) {
    Stop();
    m_volume = volume;
    m_music = m_mixer->Play(clip, {.group = SoundGroup::Music, .volume = volume, .loops = true});
}

void AudioPlayer::Stop() {
    // The routines go first, and the queued wish with them, so none of them touches the mixer
    // after the music has ended.
    m_fade.Stop();
    m_rest.Stop();
    m_queued.reset();
    m_mixer->Stop(m_music);
    m_music = 0;
}

void AudioPlayer::GiveWay(float seconds) {
    m_rest.Stop();
    m_rest = m_scene->Run([this, seconds] { return StepBack(seconds); });
}

Routine AudioPlayer::StepBack(float seconds) {
    constexpr float kGoes = 0.5f, kReturns = 4;    // seconds
    for (float passed = 0; passed < seconds + kReturns; passed += m_scene->Time().RealDelta()) {
        // With seconds at 10 the music is at half after 0.25, silent from 0.5 to 10, at half again
        // at 12 and full at 14.
        const float share = std::max(1 - passed / kGoes, (passed - seconds) / kReturns);
        m_mixer->SetVolume(m_music, std::max(share, 0.0f) * m_volume);
        co_await NextFrame();
    }
    m_mixer->SetVolume(m_music, m_volume);
}

void AudioPlayer::CrossFade(SoundClipPtr clip, float fadeInSeconds, float fadeOutSeconds, bool loop,
                            float volume) {
    Wish wish{std::move(clip), fadeInSeconds, fadeOutSeconds, loop, volume};
    if (m_fade.IsRunning())
        m_queued = std::move(wish);
    else
        m_fade = m_scene->Run([this, wish = std::move(wish)] { return Change(wish); });
}

Routine AudioPlayer::Change(Wish wish) {
    for (;;) {
        const VoiceId outgoing = m_music;
        const float outgoingVolume = m_volume;
        m_music = m_mixer->Play(wish.clip, {.group = SoundGroup::Music, .volume = 0, .loops = wish.loop});
        m_volume = wish.volume;
        for (float share = 0; share < 1;) {
            // With no fade-in the share is 1 at once and no frame is waited for; with 2 seconds
            // and frames of 0.5 it goes 0.25, 0.5, 0.75, 1.
            share += wish.fadeInSeconds > 0 ? m_scene->Time().RealDelta() / wish.fadeInSeconds : 1;
            m_mixer->SetVolume(m_music, std::min(share, 1.0f) * wish.volume);
            if (share < 1) co_await NextFrame();
        }
        for (float share = 1; share > 0 && wish.fadeOutSeconds > 0;) {
            share -= m_scene->Time().RealDelta() / wish.fadeOutSeconds;
            m_mixer->SetVolume(outgoing, std::max(share, 0.0f) * outgoingVolume);
            co_await NextFrame();
        }
        m_mixer->Stop(outgoing);
        if (!m_queued) break;
        // The piece that has just come is the outgoing one of the next round.
        wish = *std::exchange(m_queued, std::nullopt);
    }
}

void AudioPlayer::SetMusicVolume(float slider) {
    m_musicVolume = slider;
    m_mixer->SetGroupVolume(SoundGroup::Music, VolumeToDecibels(slider));
}

void AudioPlayer::SetSfxVolume(float slider) {
    m_sfxVolume = slider;
    m_mixer->SetGroupVolume(SoundGroup::Effects, VolumeToDecibels(slider));
}

float AudioPlayer::VolumeToDecibels(float slider) {
    constexpr float kMute = -80, kDeadZone = 0.1f;
    if (slider <= kDeadZone) return kMute;
    // The range above the dead zone is stretched to 0 to 1: a slider at 0.55 gives 0.5, about -6
    // dB, and 1 gives 0 dB. The floor of 0.0001 is -80 dB, the same as kMute.
    return 20 * std::log10(std::max((slider - kDeadZone) / 0.9f, 0.0001f));
}
