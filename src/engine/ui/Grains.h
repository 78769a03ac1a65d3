#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Device.h"

class AssetFolder;

// Wood, copper and parchment, in the order of ShapeStyle::grain from 1: layers of one texture for everything
// that has a grain, read when the first such thing is drawn.
class Grains {
public:
    TextureId Texture();

private:
    Injected<Device> m_device;
    Injected<AssetFolder> m_assets;
    TextureId m_texture = 0;
};
