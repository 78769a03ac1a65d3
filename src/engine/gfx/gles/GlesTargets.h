#pragma once

#include "engine/gfx/Device.h"
#include "engine/gfx/gles/GlesTable.h"

class GlesState;
class GlesTextures;

// What can be drawn into, copied and read back, the camera target (0) among them.
class GlesTargets {
public:
    GlesTargets(GlesState& state, GlesTextures& textures) : m_state(state), m_textures(textures) {}

    TargetId Make(TextureId color, TextureId depth);
    void Free(TargetId id);
    void FreeAll();

    IVec2 ScreenSize() const { return m_screen.size; }
    void ResizeScreen(IVec2 size, int samples);
    TextureId ScreenPicture();    // to be read, as it is now
    void BindWindow();

    void Bind(TargetId id, const Rect& viewport);
    void Copy(TargetId from, TargetId to, bool smooth);
    void CopyArea(TargetId from, TargetId to, const Rect& area, Device::Part part);
    Picture Read(TargetId id);

private:
    struct Target {
        uint32_t name = 0;
        IVec2 size{0};
        bool hasColor = false;
    };
    const Target& Get(TargetId id) const { return id == 0 ? m_screen : m_targets[id]; }
    const Target& GetReadable(TargetId id);
    void FreeScreen();
    void CopyWhole(const Target& from, uint32_t to, IVec2 size, bool smooth);

    GlesState& m_state;
    GlesTextures& m_textures;
    GlesTable<Target> m_targets;

    Target m_screen;
    TextureId m_screenColor = 0, m_screenDepth = 0;
    TargetId m_screenTarget = 0;
    TextureId m_plainColor = 0;    // of the target below
    TargetId m_plainTarget = 0;    // with a graphics card: the screen as it can be read
};
