#pragma once

#include "core/Random.h"
#include "engine/base/Clock.h"
#include "presentation/resources/ResourceLoader.h"
#include "presentation/sound/AudioEvent.h"
#include "presentation/sound/AudioPlayer.h"

#include <map>

class LocalPrefs;

// Says how everything sounds: screens and things of the camp post what happens, and here it is written which
// clips that means, and how loud. Keeps the player's volumes on the device.
class AudioSystem {
public:
    void Initialize();    // loads the clips and begins the music

    void PostEvent(AudioEvent event);    // silent until the clips are there
    VoiceId Play(std::string_view assetName, float volume);

    float GetMusicVolume() const { return m_audioPlayer.MusicVolume(); }    // sliders, 0 to 1
    float GetSfxVolume() const { return m_audioPlayer.SfxVolume(); }
    void SetMusicVolume(float value);    // kept at once
    void SetSfxVolume(float value);

    void Shutdown();

private:
    void HandleLoaded();
    bool TakesTurn(std::string_view clipOrList);
    std::string_view Choose(std::string_view clipOrList);
    SoundClipPtr GetClip(std::string_view assetName) const;

    Injected<LocalPrefs> m_localPrefs;
    Injected<TimeSource> m_time;
    ResourceLoader m_resourceLoader;
    std::shared_ptr<ResourceCollection> m_audioAssets;
    AudioPlayer m_audioPlayer;
    Random m_random;    // its own: what is heard must not change what the rules draw
    std::map<std::string_view, std::string_view> m_lastOf;    // each list: the clip played last
    std::map<std::string_view, double> m_quietUntil;          // each clip or list, on the monotonic clock
    VoiceId m_tap = 0;                                        // what the last button sounded like
    double m_tapTime = 0;
};
