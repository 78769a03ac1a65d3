#pragma once

#include "engine/gfx/Device.h"
#include "engine/gfx/gles/GlesTable.h"

class GlesState;

struct GlesTexture {
    uint32_t name = 0;    // a render buffer where there are many samples
    uint32_t kind = 0;
    TextureInfo info;
    bool isPicture = false;    // somebody has filled it, not drawn into it
};

// Pictures, and what targets are drawn into. See Device for what each function promises.
class GlesTextures {
public:
    explicit GlesTextures(GlesState& state) : m_state(state) {}

    TextureId Make(const TextureInfo& info);
    void Upload(TextureId id, int layer, const Rect& area, const void* pixels);
    void UploadMipmapped(TextureId id, const Picture& picture);
    void CopyLayers(TextureId from, TextureId to, int layers);
    void Free(TextureId id);
    void FreeAll();

    void Bind(int unit, TextureId id);
    const GlesTexture& operator[](TextureId id) const { return m_textures[id]; }
    int64_t PictureBytes() const;

private:
    GlesState& m_state;
    GlesTable<GlesTexture> m_textures;
};
