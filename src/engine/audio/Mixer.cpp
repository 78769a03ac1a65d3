/*
 * Keeps a list of voices timed on the monotonic clock, and gives each an OpenAL source if there is
 * a device. Without one the voices still begin, age and end, so IsPlaying and Position go on
 * answering. Play returns an id, or 0 if nothing will sound; later calls find the voice by it and
 * do nothing if it is gone or stopping. Stop merely begins a short fade, so Update has to be
 * called regularly to remove finished voices and free their sources.
 */
#include "engine/audio/Mixer.h"

#include "engine/base/FindBy.h"
#include "engine/base/Log.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <map>

namespace {
// The library clamps each source at 1. All sources play at a quarter, and the listener hears four times as
// much.
constexpr float kLoudest = 4;
// Clips leave room for what sounds at the same time. That makes a quiet whole: all of it is lifted to where
// other games are, and the limiter holds the rare moment in which too much comes together.
constexpr float kLift = 2;
// A camp is seen from high above, and still one hears it work: a sound is halved at five times its full
// distance instead of twice.
constexpr float kRolloff = 0.25f;
// Thirty miners swing at once; more than these few are a noise, not a camp.
constexpr int kMostInSpace = 24;
// Asked for sounds without a place; those with one are held back by the limit above.
constexpr int kMostVoices = 96;
constexpr double kFadeOut = 0.06;    // the library ramps volumes within a few hundredths of a second
}    // namespace

// The times count whether or not a source plays, and source stays 0 without a library. Holding the
// clip keeps its OpenAL buffer from being deleted while the source uses it.
struct Mixer::Voice {
    VoiceId id = 0;
    SoundClipPtr clip;
    SoundGroup group = SoundGroup::Effects;
    float volume = 1;
    bool loops = false;
    bool isInSpace = false;
    Place place;
    double began = 0;    // on the monotonic clock, as if it had begun at the clip's start
    double endsAt = 0;
    float pitch = 1;
    bool isStopping = false;
    ALuint source = 0;
};

// The OpenAL side of the mixer. It is dropped again if Open fails, so wherever m_library is set
// there is a current context.
struct Mixer::Library {
    ALCdevice* device = nullptr;
    ALCcontext* context = nullptr;
    LPALCRENDERSAMPLESSOFT render = nullptr;
    ALint finest = 0;    // way to play clips of a lower rate, if there is a choice
    // One buffer for each clip, shared by its voices. The weak handle doesn't keep the clip alive.
    std::map<const SoundClip*, std::pair<std::weak_ptr<const SoundClip>, ALuint>> buffers;

    ~Library() {
        // A context has to be released before it is destroyed, and destroyed before its device
        // closes.
        alcMakeContextCurrent(nullptr);
        if (context) alcDestroyContext(context);
        if (device) alcCloseDevice(device);
    }

    bool Open(Output output) {
        std::vector<ALCint> wishes = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE};
        if (output == Output::Buffer) {
            // A loopback device plays nothing by itself: it mixes when Render asks, in the format
            // wished for below. Its functions belong to an extension and are fetched by name; if
            // one is missing, device stays null and Open fails.
            const auto open = reinterpret_cast<LPALCLOOPBACKOPENDEVICESOFT>(
                alcGetProcAddress(nullptr, "alcLoopbackOpenDeviceSOFT"));
            render =
                reinterpret_cast<LPALCRENDERSAMPLESSOFT>(alcGetProcAddress(nullptr, "alcRenderSamplesSOFT"));
            if (open && render) device = open(nullptr);
            wishes.insert(wishes.end(), {ALC_FREQUENCY, kBufferRate, ALC_FORMAT_CHANNELS_SOFT,
                                         ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT});
        } else {
            device = alcOpenDevice(nullptr);
        }
        // OpenAL reads the wishes as pairs of name and value, up to a zero.
        wishes.push_back(0);
        if (device) context = alcCreateContext(device, wishes.data());
        if (!context || !alcMakeContextCurrent(context)) return false;
        alDistanceModel(AL_INVERSE_DISTANCE_CLAMPED);
        // Resamplers are numbered from 0, so this is the last one. With a single one it stays 0,
        // and Play leaves the choice alone.
        if (alIsExtensionPresent("AL_SOFT_source_resampler"))
            finest = alGetInteger(AL_NUM_RESAMPLERS_SOFT) - 1;
        alListenerf(AL_GAIN, kLift * kLoudest);
        return true;
    }

    ALuint BufferOf(const SoundClipPtr& clip) {
        // An address can return with another clip: the handle tells them apart.
        std::erase_if(buffers, [](auto& entry) {
            if (!entry.second.first.expired()) return false;
            alDeleteBuffers(1, &entry.second.second);    // every voice holds its clip, so no source uses it
            return true;
        });
        // A clip not met before gets a new entry with an empty handle. That counts as expired, so
        // the samples are loaded once, at the first use.
        auto& [owner, buffer] = buffers[clip.get()];
        if (owner.expired()) {
            owner = clip;
            alGenBuffers(1, &buffer);
            alBufferData(buffer, clip->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
                         clip->samples.data(), static_cast<ALsizei>(clip->samples.size() * sizeof(int16_t)),
                         clip->rate);
        }
        return buffer;
    }
};

Mixer::Mixer(Services& services, Output output) : m_time(services) {
    if (output == Output::Silent) return;
    m_library = std::make_unique<Library>();
    if (m_library->Open(output)) return;
    m_library = nullptr;
    LogWarning(this, "There is no sound device: the game stays silent");
}

Mixer::~Mixer() = default;

Mixer::Voice* Mixer::Find(VoiceId id) const {
    Voice* voice = FindBy(m_voices, id, &Voice::id);
    // A stopping voice counts as gone, so nobody can change it during its fade.
    return voice && !voice->isStopping ? voice : nullptr;
}

// A sound with a place has to be nearer than the farthest one once the space is full. If that one
// is 80 away, a newcomer at 80 is refused and one at 79 takes over. Stopping voices aren't
// counted, so for the length of a fade there may be more sources than the limit.
bool Mixer::MakeRoomFor(const Settings& settings) {
    if (!settings.place) return m_voices.size() < kMostVoices;
    const auto distance = [this](const Voice& voice) {
        return glm::distance(voice.place.position, m_listener);
    };
    int inSpace = 0;
    Voice* farthest = nullptr;
    for (const auto& voice : m_voices) {
        if (!voice->isInSpace || voice->isStopping) continue;
        ++inSpace;
        if (!farthest || distance(*voice) > distance(*farthest)) farthest = voice.get();
    }
    if (inSpace < kMostInSpace) return true;
    if (glm::distance(settings.place->position, m_listener) >= distance(*farthest)) return false;
    Stop(farthest->id);
    return true;
}

VoiceId Mixer::Play(const SoundClipPtr& clip, const Settings& settings) {
    // During a pause a sound that plays once is refused, while a loop is taken and starts when the
    // pause ends. MakeRoomFor comes last because it may stop another voice.
    if (!clip || (m_pausedAt && !settings.loops) || !MakeRoomFor(settings)) return 0;
    auto voice = std::make_unique<Voice>();
    voice->id = ++m_lastId;
    voice->clip = clip;
    voice->group = settings.group;
    voice->volume = settings.volume;
    voice->loops = settings.loops;
    // OpenAL gives a place to clips of one channel; stereo plays as it is.
    voice->isInSpace = settings.place && clip->channels == 1;
    if (settings.place) voice->place = *settings.place;
    // Started at second 3 of a 6 second clip with a pitch of 1.5, the voice began 2 seconds ago
    // and ends in 2: began plus 6 / 1.5.
    voice->began = m_time->MonotonicSeconds() - settings.startsAt / settings.pitch;
    voice->endsAt = voice->began + clip->Length() / settings.pitch;
    voice->pitch = settings.pitch;
    if (m_library) {
        alGenSources(1, &voice->source);
        // The voice isn't in the list yet, so nothing has to be undone.
        if (alGetError() != AL_NO_ERROR) return 0;    // the device has no voice left
        alSourcei(voice->source, AL_BUFFER, static_cast<ALint>(m_library->BufferOf(clip)));
        alSourcei(voice->source, AL_LOOPING, settings.loops);
        // Without a place the source is tied to the listener and stays at its position, so
        // distance and direction don't matter.
        alSourcei(voice->source, AL_SOURCE_RELATIVE, !voice->isInSpace);
        alSourcef(voice->source, AL_SEC_OFFSET, settings.startsAt);
        alSourcef(voice->source, AL_PITCH, settings.pitch);
        if (m_library->finest && clip->rate < kBufferRate)
            alSourcei(voice->source, AL_SOURCE_RESAMPLER_SOFT, m_library->finest);
        alSourcef(voice->source, AL_ROLLOFF_FACTOR, kRolloff);
        Apply(*voice);
        if (!m_pausedAt) alSourcePlay(voice->source);
    }
    m_voices.push_back(std::move(voice));
    return m_lastId;
}

void Mixer::Apply(const Voice& voice) const {
    if (!m_library) return;
    const float decibels = m_decibels[static_cast<size_t>(voice.group)];
    // -20 decibels make a factor of 0.1, so a volume of 1 reaches the source as 0.1 / 4 = 0.025.
    // From -80 downwards the group is silent.
    const float group = decibels <= -80 ? 0 : std::pow(10.0f, decibels / 20);
    const float gain = voice.isStopping ? 0 : std::clamp(voice.volume * group / kLoudest, 0.0f, 1.0f);
    alSourcef(voice.source, AL_GAIN, gain);
    if (!voice.isInSpace) return;
    const Vec3& position = voice.place.position;
    // The library is right-handed.
    alSource3f(voice.source, AL_POSITION, position.x, position.y, -position.z);
    alSourcef(voice.source, AL_REFERENCE_DISTANCE, voice.place.minDistance);
    alSourcef(voice.source, AL_MAX_DISTANCE, voice.place.maxDistance);
}

void Mixer::Stop(VoiceId id) {
    Voice* voice = Find(id);
    if (!voice) return;
    voice->isStopping = true;
    // From here on endsAt is the end of the fade, for loops too. Removing the source at once would
    // cut the sound off.
    voice->endsAt = m_time->MonotonicSeconds() + kFadeOut;
    Apply(*voice);
}

void Mixer::SetVolume(VoiceId id, float volume) {
    Voice* voice = Find(id);
    if (!voice || voice->volume == volume) return;
    voice->volume = volume;
    Apply(*voice);
}

void Mixer::SetPlace(VoiceId id, const Place& place) {
    Voice* voice = Find(id);
    if (!voice || !voice->isInSpace) return;
    voice->place = place;
    Apply(*voice);
}

bool Mixer::IsPlaying(VoiceId id) const {
    const Voice* voice = Find(id);
    return voice && (voice->loops || m_time->MonotonicSeconds() < voice->endsAt);
}

float Mixer::Position(VoiceId id) const {
    const Voice* voice = Find(id);
    if (!voice) return 0;
    // Seconds on the clock become seconds of the clip: 2 at a pitch of 1.5 are 3. A loop of 2
    // seconds then stands at 1, and a clip that plays once stops at its length.
    const double played = (m_time->MonotonicSeconds() - voice->began) * voice->pitch;
    const double length = voice->clip->Length();
    return static_cast<float>(voice->loops ? std::fmod(played, length) : std::min(played, length));
}

void Mixer::SetGroupVolume(SoundGroup group, float decibels) {
    m_decibels[static_cast<size_t>(group)] = decibels;
    for (const auto& voice : m_voices)
        if (voice->group == group) Apply(*voice);
}

float Mixer::GroupVolume(SoundGroup group) const { return m_decibels[static_cast<size_t>(group)]; }

void Mixer::SetListener(const Vec3& position, const Vec3& forward, const Vec3& up) {
    // Kept without a device too, since MakeRoomFor measures distances from it.
    m_listener = position;
    if (!m_library) return;
    alListener3f(AL_POSITION, position.x, position.y, -position.z);
    // OpenAL expects forward and up in one row; z is turned round as for the voices.
    const ALfloat facing[] = {forward.x, forward.y, -forward.z, up.x, up.y, -up.z};
    alListenerfv(AL_ORIENTATION, facing);
}

void Mixer::SetPaused(bool isPaused) {
    // A second call with the same value mustn't move the start of the pause.
    if (isPaused == m_pausedAt.has_value()) return;
    const double now = m_time->MonotonicSeconds();
    for (const auto& voice : m_voices) {
        if (isPaused) {
            if (m_library) alSourcePause(voice->source);
            continue;
        }
        // The clock ran on during the pause, so the times move by what was missed. Paused from 10
        // to 25, a voice that began at 4 now began at 19 and has still played 6 seconds. A loop
        // added at 20 from its start moves by 5 and begins now.
        const double silence = now - std::max(*m_pausedAt, voice->began);
        voice->began += silence;
        voice->endsAt += silence;
        ALint state = AL_STOPPED;    // what has ended would begin again
        if (m_library) alGetSourcei(voice->source, AL_SOURCE_STATE, &state);
        // A loop added during the pause has never been played, so its state isn't stopped and it
        // starts here.
        if (state != AL_STOPPED) alSourcePlay(voice->source);
    }
    m_pausedAt = isPaused ? std::optional(now) : std::nullopt;
}

void Mixer::Update() {
    const double now = m_time->MonotonicSeconds();
    std::erase_if(m_voices, [&](const auto& voice) {
        // The clock passes endsAt during a pause although the clip isn't over, so just the
        // stopping voices may go.
        if (m_pausedAt && !voice->isStopping) return false;
        if (now < voice->endsAt || (voice->loops && !voice->isStopping)) return false;
        // Without a device the clock alone decides.
        if (!m_library) return true;
        ALint state = AL_STOPPED;
        alGetSourcei(voice->source, AL_SOURCE_STATE, &state);
        // The device runs a little behind the clock.
        if (state == AL_PLAYING && !voice->isStopping) return false;
        alDeleteSources(1, &voice->source);
        return true;
    });
}

std::vector<float> Mixer::Render(float seconds) {
    // Each frame is a left and a right sample. Without a loopback device they stay zero, so the
    // caller gets silence of the right length.
    const auto frames = static_cast<size_t>(seconds * kBufferRate);
    std::vector<float> samples(frames * 2);
    if (m_library && m_library->render)
        m_library->render(m_library->device, samples.data(), static_cast<ALCsizei>(frames));
    return samples;
}
