#pragma once

#include "engine/base/Services.h"

#include <string>

class AudioSystem;
class GPSAdapter;
class WebPages;

// What the player has chosen, and which of the ways out there are.
struct SettingsViewRenderData {
    float musicVolume = 0, sfxVolume = 0;    // 0 to 1
    bool hasCloud = false, cloudLoggedIn = false;
    bool hasCommunity = false, hasPrivacyPolicy = false;
    std::string version;

    class Factory;
};

class SettingsViewRenderData::Factory {
public:
    SettingsViewRenderData Create() const;

private:
    Injected<AudioSystem> m_audioSystem;
    Injected<GPSAdapter> m_gpsAdapter;
    Injected<WebPages> m_webPages;
};
