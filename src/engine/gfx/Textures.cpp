/*
 * Turns dotted names into textures: Get looks in the map first, and on a miss Load reads, decodes
 * and uploads the file, starting from a white pixel that stays if there is nothing better.
 */
#include "engine/gfx/Textures.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace {
std::string PathOf(std::string name) {
    // The ending is added afterwards, so a name must come without one: "a.png" would become
    // "a/png.png".
    std::replace(name.begin(), name.end(), '.', '/');
    return name + ".png";
}
}    // namespace

bool Textures::Has(std::string_view name) const { return m_assets->Has(PathOf(std::string(name))); }

TextureId Textures::Get(std::string_view name) {
    const auto found = m_textures.find(name);
    if (found != m_textures.end()) return found->second;
    // A failed name is kept as well, with its white texture: it is neither read nor reported
    // again.
    return m_textures.emplace(name, Load(std::string(name))).first->second;
}

TextureId Textures::Load(const std::string& name) {
    Picture picture{.width = 1, .height = 1, .pixels = {255, 255, 255, 255}};
    if (!name.empty()) {
        const std::string path = PathOf(name);
        if (const std::optional<std::string> file = m_assets->Read(path)) {
            const std::span bytes(reinterpret_cast<const uint8_t*>(file->data()), file->size());
            picture = DecodePicture(bytes, path).value_or(picture);
        } else {
            LogError(this, "{}: there is no such file", path);
        }
    }
    const TextureId texture = m_device->MakeTexture(
        {.width = picture.width, .height = picture.height, .filter = TextureInfo::Filter::Mipmapped});
    m_device->UploadMipmapped(texture, picture);
    return texture;
}
