/*
 * Builds the textures and the target behind one picture to draw into, adds a twin with single
 * samples when there are many, and frees them while the device lives.
 */
#include "engine/gfx/RenderTexture.h"

#include <algorithm>

RenderTexture::RenderTexture(Device& device, const TextureInfo& info, bool hasDepth)
    : m_device(device), m_deviceLife(device.Life()), m_info(info) {
    m_info.width = std::max(info.width, 1);
    m_info.height = std::max(info.height, 1);
    m_color = device.MakeTexture(m_info);
    const bool isDepth =
        info.format == TextureInfo::Format::Depth || info.format == TextureInfo::Format::Shadow;
    if (hasDepth && !isDepth)
        m_depth = device.MakeTexture({.width = m_info.width,
                                      .height = m_info.height,
                                      .format = TextureInfo::Format::Depth,
                                      .samples = info.samples});
    // A depth format sits in m_color but is attached as depth, so m_depth stays 0 and HasDepth is
    // false.
    m_target = isDepth ? device.MakeTarget(0, m_color) : device.MakeTarget(m_color, m_depth);
    if (info.samples <= 1) return;
    TextureInfo plain = m_info;
    plain.samples = 1;
    m_resolved = std::make_unique<RenderTexture>(device, plain, false);
}

void RenderTexture::Resolve() const {
    if (m_resolved) m_device.Copy(m_target, m_resolved->Target(), false);
}

RenderTexture::~RenderTexture() {
    // m_device is a plain reference, so once the device is gone it must not be touched.
    if (m_deviceLife.expired()) return;
    m_device.FreeTarget(m_target);
    m_device.FreeTexture(m_depth);
    m_device.FreeTexture(m_color);
}
