#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

struct Picture {    // 8 bits of red, green, blue and alpha, the top row first
    int width = 0, height = 0;
    std::vector<uint8_t> pixels{};

    bool IsEmpty() const { return pixels.empty(); }
    const uint8_t* At(int x, int y) const { return &pixels[(static_cast<size_t>(y) * width + x) * 4]; }
};

// PNG, JPEG and a few others. None, and an error line with the file's name, if it can't be read.
std::optional<Picture> ReadPicture(const std::string& path);
std::optional<Picture> DecodePicture(std::span<const uint8_t> file, const std::string& name);

bool WritePicture(const Picture& picture, const std::string& path);    // as PNG

// How much two pictures of the same size differ: the mean over all pixels and colours, from 0 to 255.
// Pictures of different sizes differ by 255.
double PictureDifference(const Picture& a, const Picture& b);
