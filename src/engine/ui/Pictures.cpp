#include "engine/ui/Pictures.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <span>
#include <utility>

namespace {
// Colours are stored times their alpha: so they can be blended and made smaller without a dark rim.
Picture Premultiplied(Picture picture) {
    for (size_t i = 0; i < picture.pixels.size(); i += 4)
        for (size_t c = 0; c < 3; ++c)
            picture.pixels[i + c] =
                static_cast<uint8_t>((picture.pixels[i + c] * picture.pixels[i + 3] + 127) / 255);
    return picture;
}

Picture Halved(const Picture& picture) {
    Picture half{.width = std::max(1, picture.width / 2), .height = std::max(1, picture.height / 2)};
    half.pixels.resize(size_t(half.width) * half.height * 4);
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            const int x1 = std::min(2 * x + 1, picture.width - 1),
                      y1 = std::min(2 * y + 1, picture.height - 1);
            const uint8_t *a = picture.At(2 * x, 2 * y), *b = picture.At(x1, 2 * y),
                          *c = picture.At(2 * x, y1), *d = picture.At(x1, y1);
            for (int channel = 0; channel < 4; ++channel)
                half.pixels[(size_t(y) * half.width + x) * 4 + channel] =
                    static_cast<uint8_t>((a[channel] + b[channel] + c[channel] + d[channel] + 2) / 4);
        }
    return half;
}
}    // namespace

Pictures::~Pictures() = default;

std::string Pictures::FileOf(std::string_view name) {
    std::string file(name);
    std::replace(file.begin(), file.end(), '.', '/');
    return file + ".png";
}

bool Pictures::Exists(std::string_view name) const { return m_assets->Has(FileOf(name)); }

NamedPicture* Pictures::Find(std::string_view name) {
    const auto known = m_pictures.find(name);
    if (known != m_pictures.end()) return known->second.get();
    auto picture = std::make_unique<NamedPicture>();
    picture->name = name;
    return m_pictures.emplace(name, std::move(picture)).first->second.get();
}

void Pictures::Set(std::string_view name, const Picture& picture) {
    Take(*Find(name), Premultiplied(picture), 0);
}

void Pictures::Load(NamedPicture& picture) {
    picture.isLoaded = true;
    const std::string file = FileOf(picture.name);
    const std::optional<std::string> bytes = m_assets->Read(file);
    if (!bytes) return LogError(this, "There is no picture {}", picture.name);
    std::optional<Picture> pixels =
        DecodePicture({reinterpret_cast<const uint8_t*>(bytes->data()), bytes->size()}, file);
    if (pixels) Take(picture, Premultiplied(std::move(*pixels)), 1);
}

void Pictures::Take(NamedPicture& picture, const Picture& pixels, int firstSize) {
    picture.isLoaded = true;
    picture.width = pixels.width;
    picture.height = pixels.height;
    if (!m_device->Draws()) return;
    if (pixels.width > kSize || pixels.height > kSize) {
        const Rect all{0, 0, float(pixels.width), float(pixels.height)};
        m_device->FreeTexture(picture.own);
        picture.own = m_device->MakeTexture(
            {.width = pixels.width, .height = pixels.height, .filter = TextureInfo::Filter::Mipmapped});
        m_device->Upload(picture.own, 0, all, pixels.pixels.data());
        m_device->MakeMipmaps(picture.own);
        return;
    }
    Picture smaller = pixels;
    for (int size = 0; size < 4; ++size) {
        if (size > 0) smaller = Halved(smaller);
        if (size >= firstSize) picture.sizes[size] = Store(smaller, size);
    }
}

// A layer holds one picture of full size, or 4, 16 or 64 small ones.
NamedPicture::Region Pictures::Store(const Picture& pixels, int size) {
    Open& open = m_open[size];
    const int perRow = 1 << size;
    if (open.layer < 0 || open.used >= perRow * perRow) {
        if (m_layers >= kMostLayers) {
            if (!std::exchange(m_isFull, true)) LogError(this, "There is no room for more pictures");
            return {};
        }
        open = {m_layers++, 0};
        if (open.layer >= m_room) Grow();
    }
    const int side = kSize / perRow;
    const int x = open.used % perRow * side, y = open.used / perRow * side;
    ++open.used;
    m_device->Upload(Texture(), open.layer, {float(x), float(y), float(pixels.width), float(pixels.height)},
                     pixels.pixels.data());
    constexpr float kEdge = 0.5f;    // the neighbours stay out
    return {open.layer, (x + kEdge) / kSize, (y + kEdge) / kSize, (x + pixels.width - kEdge) / kSize,
            (y + pixels.height - kEdge) / kSize};
}

NamedPicture::Region Pictures::Region(NamedPicture& picture, float pixels) {
    if (!picture.isLoaded) Load(picture);
    if (picture.width == 0) return {};
    // Half as large is large enough as long as nobody sees the difference.
    int size = 0;
    while (size < 3 && static_cast<float>(picture.width >> (size + 1)) >= pixels * 0.9f) ++size;
    if (size == 0 && picture.sizes[0].layer < 0 && picture.own == 0 && m_device->Draws() && !m_isFull) {
        const std::string file = FileOf(picture.name);
        if (const std::optional<std::string> bytes = m_assets->Read(file))
            if (const auto full =
                    DecodePicture({reinterpret_cast<const uint8_t*>(bytes->data()), bytes->size()}, file))
                picture.sizes[0] = Store(Premultiplied(*full), 0);
    }
    while (size < 3 && picture.sizes[size].layer < 0) ++size;
    return picture.sizes[size];
}

TextureId Pictures::Texture() {
    if (m_texture == 0) Grow();
    return m_texture;
}

void Pictures::Grow() {
    constexpr int kStep = 32;    // 8 MB
    const int room = std::min(m_room + kStep, kMostLayers);
    const TextureId larger = m_device->MakeTexture({.width = kSize, .height = kSize, .layers = room});
    if (m_texture != 0) m_device->CopyLayers(m_texture, larger, m_room);
    m_device->FreeTexture(m_texture);
    m_texture = larger;
    m_room = room;
}
