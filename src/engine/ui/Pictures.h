#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Services.h"
#include "engine/gfx/Device.h"

#include <array>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class AssetFolder;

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
    TextureId own = 0;    // pictures larger than 256 have a texture of their own
};

// All pictures of the interface as layers of one texture, so that hundreds of icons are one draw. They are
// read when they are first shown.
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

private:
    static std::string FileOf(std::string_view name);
    void Load(NamedPicture& picture);
    void Take(NamedPicture& picture, const Picture& pixels, int firstSize);
    void Grow();
    NamedPicture::Region Store(const Picture& pixels, int size);

    Injected<Device> m_device;
    Injected<AssetFolder> m_assets;
    std::map<std::string, std::unique_ptr<NamedPicture>, std::less<>> m_pictures;
    TextureId m_texture = 0;
    int m_room = 0;      // layers that it has; grows with what is shown
    int m_layers = 0;    // in use
    struct Open {        // the layer that is being filled with small ones
        int layer = -1, used = 0;
    };
    std::array<Open, 4> m_open;
    bool m_isFull = false;
};
