#pragma once

#include "engine/gfx/Device.h"

// A picture to draw into and to read from. With many samples these are two: what was drawn reaches the
// readable one by Resolve.
class RenderTexture {
public:
    RenderTexture(Device& device, const TextureInfo& info, bool hasDepth);
    ~RenderTexture();
    RenderTexture(const RenderTexture&) = delete;
    RenderTexture& operator=(const RenderTexture&) = delete;

    const TextureInfo& Info() const { return m_info; }
    bool HasDepth() const { return m_depth != 0; }
    TextureId Depth() const { return m_depth; }
    IVec2 Size() const { return {m_info.width, m_info.height}; }
    TextureId Texture() const { return m_resolved ? m_resolved->Texture() : m_color; }
    TargetId Target() const { return m_target; }
    TargetId Source() const { return m_resolved ? m_resolved->Target() : m_target; }    // to copy from
    void Resolve() const;

private:
    Device& m_device;
    std::weak_ptr<const void> m_deviceLife;
    TextureInfo m_info;
    TextureId m_color = 0, m_depth = 0;    // a depth picture stands in for the colour
    TargetId m_target = 0;
    std::unique_ptr<RenderTexture> m_resolved;
};
