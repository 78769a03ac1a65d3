#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

// A sound as the mixer plays it: decoded once, shared by everything that plays it.
struct SoundClip {
    int channels = 1;    // 1 can stand in space, 2 can't
    int rate = 44100;
    std::vector<int16_t> samples;    // interleaved

    float Length() const { return static_cast<float>(samples.size()) / static_cast<float>(channels * rate); }
};

using SoundClipPtr = std::shared_ptr<const SoundClip>;

// Reads an Ogg Vorbis file. Any thread may do so. None, and a reason, if the file is damaged.
SoundClipPtr ReadSoundClip(std::span<const std::byte> file, std::string& error);
