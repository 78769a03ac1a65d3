/*
 * Keeps interface pictures in the layers of one shared texture and says for each draw which region
 * to take. Region() drives it: it has Load read a picture on first use or when a better size has
 * room, Take halves it down to an eighth, and Store packs each size into the layer open for that
 * size. Frame numbers on the layers decide what is in sight and which layer is recycled. Pictures
 * larger than a layer get their own texture, which FreeUnused gives back.
 */
#include "engine/ui/Pictures.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/HalfPicture.h"

#include <algorithm>
#include <limits>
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

// How often a picture is halved for so many pixels: half as large is large enough as long as nobody sees the
// difference.
int SizeFor(int width, float pixels) {
    // A picture 256 wide drawn 70 wide needs 63, so the quarter of 64 is taken; drawn 72 wide it
    // needs 64.8, so the half of 128 is.
    int size = 0;
    while (size < 3 && static_cast<float>(width >> (size + 1)) >= pixels * 0.9f) ++size;
    return size;
}

// Layers that each size leaves to the smaller ones, so that in the greatest crowd every picture is shown,
// though not every one sharp.
constexpr std::array kLeftToSmaller = {48, 16, 6, 0};

// As a frame number this is in sight in any frame, so what carries it is neither freed nor
// recycled.
constexpr int64_t kForever = std::numeric_limits<int64_t>::max();
}    // namespace

Pictures::~Pictures() = default;

std::string Pictures::FileOf(std::string_view name) {
    std::string file(name);
    std::replace(file.begin(), file.end(), '.', '/');
    return file + ".png";
}

bool Pictures::Exists(std::string_view name) const { return m_assets->Has(FileOf(name)); }

// The entry is made even without a file, and the unique_ptr keeps its address while the map grows,
// so callers can hold on to the pointer.
NamedPicture* Pictures::Find(std::string_view name) {
    const auto known = m_pictures.find(name);
    if (known != m_pictures.end()) return known->second.get();
    auto picture = std::make_unique<NamedPicture>();
    picture->name = name;
    return m_pictures.emplace(name, std::move(picture)).first->second.get();
}

void Pictures::Set(std::string_view name, const Picture& picture) {
    NamedPicture& named = *Find(name);
    named.sizes = {};
    Take(named, Premultiplied(picture), 0);
    // It can't be read again.
    named.lastShown = kForever;
    for (const NamedPicture::Region& region : named.sizes)
        if (region.layer >= 0) m_layers[region.layer].lastShown = kForever;
}

void Pictures::Load(NamedPicture& picture, float pixels) {
    // Set before reading, so that a missing file is reported once and not looked for again in each
    // frame; the width of 0 then stands for no picture.
    picture.isLoaded = true;
    picture.width = picture.height = 0;
    const std::string file = FileOf(picture.name);
    const std::optional<std::string> bytes = m_assets->Read(file);
    if (!bytes) return LogError(this, "There is no picture {}", picture.name);
    std::optional<Picture> source =
        DecodePicture({reinterpret_cast<const uint8_t*>(bytes->data()), bytes->size()}, file);
    // The half is kept at once: what is shown small today grows tomorrow.
    if (source) Take(picture, Premultiplied(std::move(*source)), std::min(SizeFor(source->width, pixels), 1));
}

void Pictures::Take(NamedPicture& picture, const Picture& source, int firstSize) {
    picture.isLoaded = true;
    picture.width = source.width;
    picture.height = source.height;
    if (!m_device->Draws()) return;
    if (source.width > kSize || source.height > kSize) {
        // Another number than before: who keeps what has been drawn shall notice.
        const TextureId former = std::exchange(
            picture.own,
            m_device->MakeTexture(
                {.width = source.width, .height = source.height, .filter = TextureInfo::Filter::Mipmapped}));
        m_device->FreeTexture(former);
        m_device->UploadMipmapped(picture.own, source);
        return;
    }
    Picture smaller = source;
    // Each size is halved from the one before, even if that one isn't stored. Sizes that still
    // have a layer keep it, so a second read fills just the gaps.
    for (int size = 0; size < 4; ++size) {
        if (size > 0) smaller = HalfOf(smaller);
        if (size >= firstSize && picture.sizes[size].layer < 0) picture.sizes[size] = Store(smaller, size);
    }
}

// A layer holds one picture of full size, or 4, 16 or 64 small ones.
NamedPicture::Region Pictures::Store(const Picture& pixels, int size) {
    if (!HasRoom(size)) return {};
    const int perRow = 1 << size;
    if (m_open[size] < 0 || m_layers[m_open[size]].used >= perRow * perRow) OpenLayer(size);
    Layer& layer = m_layers[m_open[size]];
    const int side = kSize / perRow;
    // Places are filled row by row: for quarters with 6 places used, x = 6 % 4 * 64 = 128 and y =
    // 6 / 4 * 64 = 64.
    const int x = layer.used % perRow * side, y = layer.used / perRow * side;
    ++layer.used;
    // The layer counts as shown now; otherwise storing the next size could recycle it at once.
    layer.lastShown = std::max(layer.lastShown, m_frameTime->Count());
    m_device->Upload(Texture(), m_open[size], {float(x), float(y), float(pixels.width), float(pixels.height)},
                     pixels.pixels.data());
    constexpr float kEdge = 0.5f;    // the neighbours stay out
    return {m_open[size], (x + kEdge) / kSize, (y + kEdge) / kSize, (x + pixels.width - kEdge) / kSize,
            (y + pixels.height - kEdge) / kSize};
}

bool Pictures::HasRoom(int size) const {
    if (m_open[size] >= 0 && m_layers[m_open[size]].used < 1 << 2 * size) return true;
    // Layers out of sight count as free, like those not opened yet. With 20 free, a half may open
    // one, as 20 > 16, but a full size may not, as it must leave 48. Since at least one must be
    // free, OpenLayer never recycles a layer in sight.
    const auto free = std::count_if(m_layers.begin(), m_layers.end(),
                                    [this](const Layer& layer) { return !IsInSight(layer.lastShown); }) +
                      kMostLayers - static_cast<int>(m_layers.size());
    return free > kLeftToSmaller[size];
}

void Pictures::OpenLayer(int size) {
    if (m_layers.size() < kMostLayers) {
        m_open[size] = static_cast<int>(m_layers.size());
        m_layers.emplace_back();
        if (m_open[size] >= m_room) Grow();
        return;
    }
    const int freed = static_cast<int>(LongestUnseen() - m_layers.begin());
    // Pictures must forget their regions here before the layer is refilled, or they would show
    // what replaces them. They stay loaded; Region notices the missing size.
    for (const auto& [name, picture] : m_pictures)
        for (NamedPicture::Region& region : picture->sizes)
            if (region.layer == freed) region = {};
    // The freed layer may still be open for another size, which would go on filling it with places
    // of a different width.
    std::replace(m_open.begin(), m_open.end(), freed, -1);
    m_layers[freed] = {};
    m_open[size] = freed;
}

std::vector<Pictures::Layer>::const_iterator Pictures::LongestUnseen() const {
    return std::min_element(m_layers.begin(), m_layers.end(),
                            [](const Layer& a, const Layer& b) { return a.lastShown < b.lastShown; });
}

// What the last frame showed will be asked for again in this one.
bool Pictures::IsInSight(int64_t lastShown) const { return lastShown >= m_frameTime->Count() - 1; }

NamedPicture::Region Pictures::Region(NamedPicture& picture, float pixels) {
    const auto isBetterOneMissing = [&] {
        if (picture.width == 0 || picture.own || picture.lastShown == kForever || !m_device->Draws())
            return false;
        // Looks from the wanted size down to the first one present. Without the question for room,
        // a crowded screen would read the same files again in each frame.
        for (int size = SizeFor(picture.width, pixels); size < 4 && picture.sizes[size].layer < 0; ++size)
            if (HasRoom(size)) return true;
        return false;
    };
    if (!picture.isLoaded || isBetterOneMissing()) Load(picture, pixels);
    if (picture.own) picture.lastShown = std::max(picture.lastShown, m_frameTime->Count());
    // A picture with its own texture gets an empty region too; its own id tells the two cases
    // apart.
    if (picture.width == 0 || picture.own || !m_device->Draws()) return {};

    int size = SizeFor(picture.width, pixels);
    while (size < 3 && picture.sizes[size].layer < 0) ++size;
    const NamedPicture::Region region = picture.sizes[size];
    if (region.layer >= 0) {
        int64_t& lastShown = m_layers[region.layer].lastShown;
        lastShown = std::max(lastShown, m_frameTime->Count());
    } else if (!std::exchange(m_isFull, true)) {
        LogError(this, "There is no room for {}: too many pictures are in sight", picture.name);
    }
    return region;
}

void Pictures::FreeUnused() {
    for (const auto& [name, picture] : m_pictures) {
        if (!picture->own || IsInSight(picture->lastShown)) continue;
        m_device->FreeTexture(std::exchange(picture->own, 0));
        picture->isLoaded = false;
    }
}

TextureId Pictures::Texture() {
    if (m_texture == 0) Grow();
    return m_texture;
}

void Pictures::Grow() {
    constexpr int kStep = 32;    // 8 MB
    const int room = std::min(m_room + kStep, kMostLayers);
    const TextureId larger = m_device->MakeTexture({.width = kSize, .height = kSize, .layers = room});
    // Layers keep their numbers in the larger texture, so stored regions stay valid; the copy must
    // come before the old texture is freed.
    if (m_texture != 0) m_device->CopyLayers(m_texture, larger, m_room);
    m_device->FreeTexture(m_texture);
    m_texture = larger;
    m_room = room;
}
