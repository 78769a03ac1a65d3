/*
 * Reads the grain pictures side by side and stacks them as layers of one repeating texture. This
 * happens at the first call of Texture; later calls get the same texture back.
 */
#include "engine/ui/Grains.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"

#include <array>
#include <future>

namespace {
constexpr int kSide = 512;
constexpr std::array kFiles = {"tex/grain/wood.png", "tex/grain/copper.png", "tex/grain/parchment.png"};

// Empty if there is none.
std::vector<uint8_t> ReadGrain(const AssetFolder& assets, const std::string& name) {
    const std::optional<std::string> file = assets.Read(name);
    if (!file) return {};
    const std::optional<Picture> picture =
        DecodePicture({reinterpret_cast<const uint8_t*>(file->data()), file->size()}, name);
    // All layers share one size, so a picture of another size counts as missing.
    if (!picture || picture->width != kSide || picture->height != kSide) return {};
    std::vector<uint8_t> grey(kSide * kSide);
    // Pixels have four bytes; the first one stands for the grey.
    for (size_t i = 0; i < grey.size(); ++i) grey[i] = picture->pixels[i * 4];
    return grey;
}
}    // namespace

TextureId Grains::Texture() {
    if (m_texture != 0) return m_texture;
    std::array<std::future<std::vector<uint8_t>>, kFiles.size()> grains;
    // The pictures are read while the texture is made. The folder is passed by reference, which
    // holds because get waits for each reader below.
    for (size_t i = 0; i < kFiles.size(); ++i)
        grains[i] = std::async(std::launch::async, ReadGrain, std::cref(*m_assets), kFiles[i]);
    m_texture = m_device->MakeTexture({.width = kSide,
                                       .height = kSide,
                                       .layers = static_cast<int>(kFiles.size()),
                                       .format = TextureInfo::Format::R8,
                                       .repeats = true});
    for (size_t i = 0; i < kFiles.size(); ++i) {
        std::vector<uint8_t> grey = grains[i].get();
        if (grey.empty()) {
            LogError(this, "{} is no grain of {} x {}", kFiles[i], kSide, kSide);
            // An even middle grey fills the layer, so the others keep their numbers.
            grey.assign(kSide * kSide, 128);
        }
        m_device->Upload(m_texture, static_cast<int>(i), {0, 0, kSide, kSide}, grey.data());
    }
    return m_texture;
}
