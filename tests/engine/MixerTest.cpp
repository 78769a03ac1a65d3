/*
 * Listens to the mixer by rendering its sound into a buffer and measuring the samples. The
 * fixture's clock is turned by hand and shared with the mixer through the services, so tests run
 * without a device and without waiting. Hear ties the two together: it renders a stretch, moves
 * the clock by the same stretch and lets the mixer tidy up.
 */
#include "engine/audio/Mixer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
// A period of 100 samples at 44100 a second makes a tone of 441 Hz.
SoundClipPtr Tone(float seconds, float loudness) {
    auto clip = std::make_shared<SoundClip>();
    for (int i = 0; i < static_cast<int>(seconds * 44100); ++i)
        clip->samples.push_back(
            static_cast<int16_t>(32767 * loudness * std::sin(i * 2 * std::numbers::pi / 100)));
    return clip;
}

float Loudest(const std::vector<float>& samples) {
    float loudest = 0;
    for (const float sample : samples) loudest = std::max(loudest, std::abs(sample));
    return loudest;
}

class MixerTest : public testing::Test {
protected:
    MixerTest() : m_clock(0) { m_services.AddExisting<TimeSource>(m_clock); }

    // Update comes last, so that voices which ended within this stretch are already gone when a
    // test asks for them.
    std::vector<float> Hear(Mixer& mixer, float seconds) {
        std::vector<float> heard = mixer.Render(seconds);
        m_clock.Advance(seconds);
        mixer.Update();
        return heard;
    }

    ManualTimeSource m_clock;
    Services m_services;
};
}    // namespace

TEST_F(MixerTest, PlaysAboveFullVolumeWithoutClippingAndStopsWithoutAClick) {
    Mixer mixer(m_services, Mixer::Output::Buffer);
    const VoiceId loop = mixer.Play(Tone(1, 0.1f), {.loops = true});
    const float once = Loudest(Hear(mixer, 0.5f));
    EXPECT_GT(once, 0.05f);
    mixer.SetVolume(loop, 2.5f);
    // Not measured: the new volume gets time to settle first.
    Hear(mixer, 0.1f);
    // Two seconds of a clip of one second also cover the points where it starts over.
    EXPECT_NEAR(Loudest(Hear(mixer, 2.0f)), once * 2.5f, once * 0.1f);    // loops, too

    // Forty tones at half loudness could add up to 20 times full volume, and the mix must still
    // stay within 1.
    for (int i = 0; i < 40; ++i) mixer.Play(Tone(1, 0.5f), {});
    EXPECT_LE(Loudest(Hear(mixer, 0.5f)), 1.0f);

    // Together with the half second before, this outlasts the one-second tones, so only the loop
    // is left to be stopped.
    Hear(mixer, 1.0f);
    mixer.Stop(loop);
    // The voice counts as stopped at once, although its sound still fades out in the next stretch.
    EXPECT_FALSE(mixer.IsPlaying(loop));
    const std::vector<float> end = Hear(mixer, 0.1f);
    float step = 0;
    // Samples alternate between left and right, so the neighbour in the same ear is two back.
    for (size_t i = 2; i < end.size(); ++i) step = std::max(step, std::abs(end[i] - end[i - 2]));
    EXPECT_LT(step, once * 2.5f * 0.2f);    // no more than the tone's own steepness
    EXPECT_LT(Loudest(Hear(mixer, 0.1f)), 0.001f);
}

TEST_F(MixerTest, FadesWithDistanceAndDropsTheFarthest) {
    Mixer mixer(m_services, Mixer::Output::Buffer);
    mixer.SetListener({0, 0, 0}, {0, 0, 1}, {0, 1, 0});
    std::vector<VoiceId> miners;
    for (int i = 0; i < 40; ++i) {
        // Distances run from 40 down to 1, so the first miner is the farthest. The place lasts
        // only for this round of the loop, so Play must take what it needs from it before
        // returning.
        const Mixer::Place place{{0, 0, 40.0f - static_cast<float>(i)}, 1, 400};
        miners.push_back(mixer.Play(Tone(1, 0.01f), {.place = &place}));
    }
    EXPECT_FALSE(mixer.IsPlaying(miners.front()));
    EXPECT_TRUE(mixer.IsPlaying(miners.back()));
    // Forty were asked for and 24 voices may sound at once, so 16 have been dropped.
    EXPECT_EQ(std::count_if(miners.begin(), miners.end(), [&](VoiceId id) { return mixer.IsPlaying(id); }),
              24);

    Hear(mixer, 2);
    // Looking along +z with +y up, this listener has +x on the right.
    const Mixer::Place right{{5, 0, 0}, 1, 400};
    mixer.Play(Tone(1, 0.5f), {.place = &right});
    const std::vector<float> heard = Hear(mixer, 0.5f);
    float leftEar = 0, rightEar = 0;
    for (size_t i = 0; i < heard.size(); i += 2) {
        leftEar = std::max(leftEar, std::abs(heard[i]));
        rightEar = std::max(rightEar, std::abs(heard[i + 1]));
    }
    EXPECT_GT(rightEar, leftEar * 2);
    EXPECT_LT(rightEar, 0.7f);    // 1 beside it
}

TEST_F(MixerTest, KeepsTimeWithoutADevice) {
    Mixer mixer(m_services, Mixer::Output::Silent);
    EXPECT_EQ(mixer.Play(nullptr, {}), 0u);
    const VoiceId tone = mixer.Play(Tone(1, 0.1f), {});
    m_clock.Advance(0.25);
    // Neither Render nor Update has run since Play: the position follows from the clock alone.
    EXPECT_NEAR(mixer.Position(tone), 0.25f, 0.001f);
    m_clock.Advance(1);
    mixer.Update();
    EXPECT_FALSE(mixer.IsPlaying(tone));
}

TEST_F(MixerTest, GoesOnFromTheSamePlaceAfterAPause) {
    Mixer mixer(m_services, Mixer::Output::Buffer);
    const VoiceId music = mixer.Play(Tone(10, 0.1f), {.group = SoundGroup::Music, .loops = true});
    const VoiceId horn = mixer.Play(Tone(3, 0.1f), {});
    Hear(mixer, 1);

    mixer.SetPaused(true);
    Hear(mixer, 0.1f);    // fades within these
    EXPECT_EQ(mixer.Play(Tone(3, 0.1f), {}), 0u) << "all of them would be heard at once afterwards";
    // A whole minute passes on the clock, which must neither be heard nor move the voices on.
    EXPECT_EQ(Loudest(Hear(mixer, 60)), 0);

    mixer.SetPaused(false);
    // Still at 1 second: even the stretch in which the sound faded out doesn't count.
    EXPECT_NEAR(mixer.Position(music), 1, 0.01f);
    EXPECT_GT(Loudest(Hear(mixer, 0.1f)), 0.1f);
    EXPECT_TRUE(mixer.IsPlaying(horn));
    // The horn lasts 3 seconds and had played 1; these 2.5 and the 0.1 before carry it past its
    // end.
    Hear(mixer, 2.5f);
    EXPECT_FALSE(mixer.IsPlaying(horn));
}
