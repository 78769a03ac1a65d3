/*
 * Finds clips by dotted name, turning the name into a path and decoding the file on first request.
 */
#include "engine/audio/Sounds.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"

#include <algorithm>

SoundClipPtr Sounds::Get(std::string_view name) {
    if (const auto known = m_clips.find(name); known != m_clips.end()) return known->second;
    std::string path(name);
    std::replace(path.begin(), path.end(), '.', '/');
    path += ".ogg";
    std::string error = "is missing";
    SoundClipPtr clip;
    if (const std::optional<std::string> file = m_assets->Read(path))
        clip = ReadSoundClip(std::as_bytes(std::span(*file)), error);
    if (!clip) LogError(this, "{} {}", path, error);
    // An empty clip is kept too, so a missing file is looked for and logged just once.
    m_clips.emplace(name, clip);
    return clip;
}
