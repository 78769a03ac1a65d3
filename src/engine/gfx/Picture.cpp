/*
 * Turns image files into RGBA pixels and pixels into PNG files through stb, and measures how far
 * two pictures are apart. ReadPicture loads the whole file and leaves the rest to DecodePicture,
 * which also serves bytes already in memory. Failures are logged and come back as nullopt or
 * false.
 */
#include "engine/gfx/Picture.h"

#include "engine/base/Log.h"

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#pragma GCC diagnostic ignored "-Wmissing-field-initializers"
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

#include <cstdlib>
#include <fstream>
#include <iterator>
#include <memory>

std::optional<Picture> DecodePicture(std::span<const uint8_t> file, const std::string& name) {
    Picture picture;
    int channels = 0;
    // The 4 asks for four channels whatever the file holds, which the size of the copy below
    // relies on; `channels` merely receives the file's own count.
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(file.data(), static_cast<int>(file.size()), &picture.width, &picture.height,
                              &channels, 4),
        stbi_image_free);
    if (!pixels) {
        LogError(&picture, "{}: {}", name, stbi_failure_reason());
        return std::nullopt;
    }
    picture.pixels.assign(pixels.get(),
                          pixels.get() + static_cast<size_t>(picture.width) * picture.height * 4);
    return picture;
}

std::optional<Picture> ReadPicture(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) {
        LogError<Picture>(nullptr, "{}: Can't be opened", path);
        return std::nullopt;
    }
    const std::vector<char> bytes{std::istreambuf_iterator<char>(file), {}};
    return DecodePicture({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()}, path);
}

bool WritePicture(const Picture& picture, const std::string& path) {
    if (!picture.IsEmpty() &&
        stbi_write_png(path.c_str(), picture.width, picture.height, 4, picture.pixels.data(), 0))
        return true;
    LogError(&picture, "{}: Can't be written", path);
    return false;
}

double PictureDifference(const Picture& a, const Picture& b) {
    // Two empty pictures give 255 as well, which keeps the division below from dividing by zero.
    if (a.width != b.width || a.height != b.height || a.IsEmpty()) return 255;
    int64_t sum = 0;
    // Alpha is left out: one pixel of 10, 20, 30 against 13, 20, 24 sums to 9, and 9 over 3
    // colours gives 3.
    for (size_t i = 0; i < a.pixels.size(); ++i)
        if (i % 4 != 3) sum += std::abs(a.pixels[i] - b.pixels[i]);
    return static_cast<double>(sum) / (a.pixels.size() / 4 * 3);
}
