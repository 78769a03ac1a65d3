#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Device.h"

#include <map>
#include <string>

class AssetFolder;

// Single pictures for things in the scene, each uploaded once: "tex.fx.soft" is assets/tex/fx/soft.png.
class Textures {
public:
    // Plain white for an empty name, and, after one error line, for one that can't be read.
    TextureId Get(std::string_view name);
    bool Has(std::string_view name) const;

private:
    TextureId Load(const std::string& name);

    Injected<Device> m_device;
    Injected<AssetFolder> m_assets;
    std::map<std::string, TextureId, std::less<>> m_textures;
};
