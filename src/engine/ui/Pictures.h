#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Services.h"
#include "engine/gfx/DeviceIds.h"

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class AssetFolder;
class Device;
class FrameTime;
struct Picture;

// A field that names a picture: "Sprite m_gems;", set in files as "tex.currency.Premium".
struct Sprite {
    std::string name;
};
template <>
struct FieldValue<Sprite> {
    static bool Read(Sprite& value, const Json& json) {
        return FieldValue<std::string>::Read(value.name, json);
    }
};

// A picture by its name; a dot is a folder: "tex.ore.ore1Copper". Components hold on to it.
struct NamedPicture {
    std::string name;
    int width = 0, height = 0;    // 0: there is none
    bool isLoaded = false;

    // In the common texture, at full size, half, a quarter and an eighth of it: what is drawn small is taken
    // from a small one. Layer -1: not there yet.
    struct Region {
        int layer = -1;
        float u0 = 0, v0 = 0, u1 = 0, v1 = 0;
    };
    std::array<Region, 4> sizes;
    TextureId own = 0;        // pictures larger than 256 have a texture of their own
    int64_t lastShown = 0;    // the frame, of these
};

// All pictures of the interface as layers of one texture, so that hundreds of icons are one draw. They are
// read when they are first shown. When all layers are taken, the one that has been out of sight for longest
// makes room, and what it held is read again when it is next shown.
class Pictures {
public:
    ~Pictures();

    static constexpr int kSize = 256;
    static constexpr int kMostLayers = 160;

    NamedPicture* Find(std::string_view name);    // the same one for the same name, whether it exists or not
    bool Exists(std::string_view name) const;
    // A picture that somebody else has read, or drawn.
    void Set(std::string_view name, const Picture& picture);

    // Where to take it from when it is drawn so many pixels wide. Layer -1 if there is nothing to draw.
    NamedPicture::Region Region(NamedPicture& picture, float pixels);

    TextureId Texture();

    // Gives back the memory of large pictures that are out of sight.
    void FreeUnused();

private:
    struct Layer {
        int used = 0;             // places
        int64_t lastShown = 0;    // the frame
    };

    static std::string FileOf(std::string_view name);
    void Load(NamedPicture& picture, float pixels);
    void Take(NamedPicture& picture, const Picture& source, int firstSize);
    NamedPicture::Region Store(const Picture& pixels, int size);
    bool HasRoom(int size) const;
    void OpenLayer(int size);
    std::vector<Layer>::const_iterator LongestUnseen() const;
    bool IsInSight(int64_t lastShown) const;
    void Grow();

    Injected<Device> m_device;
    Injected<AssetFolder> m_assets;
    Injected<FrameTime> m_frameTime;
    std::map<std::string, std::unique_ptr<NamedPicture>, std::less<>> m_pictures;
    TextureId m_texture = 0;
    int m_room = 0;                               // layers that it has; grows with what is shown
    std::vector<Layer> m_layers;                  // those in use
    std::array<int, 4> m_open{-1, -1, -1, -1};    // the layer that is being filled with pictures of each size
    bool m_isFull = false;
};
