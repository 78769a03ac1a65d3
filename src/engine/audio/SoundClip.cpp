/*
 * Decodes a whole Ogg Vorbis file that already lies in memory into interleaved 16-bit samples.
 * ReadSoundClip gives vorbisfile three callbacks that treat a Reader as an open file, so the byte
 * span and the position in it are the state they share. The decoder pulls bytes through them until
 * it reports the end, and a clip is handed out only if that end was reached with at least one
 * sample.
 */
#include "engine/audio/SoundClip.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>

namespace {
struct Reader {
    std::span<const std::byte> file;
    size_t at = 0;
};

size_t Read(void* target, size_t size, size_t count, void* source) {
    Reader& reader = *static_cast<Reader*>(source);
    // Neither Read nor Seek moves the position past the end, so this subtraction can't wrap
    // around. At the end it gives 0 bytes.
    const size_t bytes = std::min(size * count, reader.file.size() - reader.at);
    std::memcpy(target, reader.file.data() + reader.at, bytes);
    reader.at += bytes;
    return size == 0 ? 0 : bytes / size;
}

int Seek(void* source, ogg_int64_t offset, int from) {
    Reader& reader = *static_cast<Reader*>(source);
    const ogg_int64_t end = static_cast<ogg_int64_t>(reader.file.size());
    const ogg_int64_t base = from == SEEK_SET   ? 0
                             : from == SEEK_CUR ? static_cast<ogg_int64_t>(reader.at)
                                                : end;
    if (base + offset < 0 || base + offset > end) return -1;
    reader.at = static_cast<size_t>(base + offset);
    return 0;
}

long Tell(void* source) { return static_cast<long>(static_cast<Reader*>(source)->at); }
}    // namespace

SoundClipPtr ReadSoundClip(std::span<const std::byte> file, std::string& error) {
    Reader reader{file};
    OggVorbis_File stream;
    if (ov_open_callbacks(&reader, &stream, nullptr, 0, {Read, Seek, nullptr, Tell}) != 0) {
        error = "is no Ogg Vorbis file";
        return nullptr;
    }
    // From here on each return passes through ov_clear. It has no close callback to call, since
    // the bytes belong to the caller.
    const std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> closing(&stream, ov_clear);
    auto clip = std::make_shared<SoundClip>();
    const vorbis_info* info = ov_info(&stream, -1);
    clip->channels = info->channels;
    clip->rate = static_cast<int>(info->rate);
    if (clip->channels < 1 || clip->channels > 2) {
        error = "has neither one nor two channels";
        return nullptr;
    }
    const ogg_int64_t length = ov_pcm_total(&stream, -1);
    if (length > 0) clip->samples.reserve(static_cast<size_t>(length * clip->channels));
    int16_t buffer[8192];
    int section = 0;
    for (;;) {
        const long bytes =
            ov_read(&stream, reinterpret_cast<char*>(buffer), sizeof buffer, 0, 2, 1, &section);
        if (bytes == 0) break;
        if (bytes < 0) {
            error = "is damaged";
            return nullptr;
        }
        // ov_read counts bytes, not samples: 4096 bytes are 2048 values, or 1024 moments of a
        // stereo clip.
        clip->samples.insert(clip->samples.end(), buffer, buffer + bytes / sizeof(int16_t));
    }
    if (clip->samples.empty()) {
        error = "holds no sound";
        return nullptr;
    }
    return clip;
}
