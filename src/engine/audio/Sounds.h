#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/base/Services.h"

#include <map>
#include <string>
#include <string_view>

class AssetFolder;

// The clips below assets/au, each decoded once and shared by all who play it.
class Sounds {
public:
    // By its resource name: "au.ui.click" is au/ui/click.ogg. None, and one error line, if it can't be had.
    SoundClipPtr Get(std::string_view name);

private:
    Injected<AssetFolder> m_assets;
    std::map<std::string, SoundClipPtr, std::less<>> m_clips;
};
