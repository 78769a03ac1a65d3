#pragma once

#include "engine/base/Services.h"
#include "engine/ui/PaintQueue.h"

#include <functional>
#include <memory>
#include <span>
#include <vector>

class Device;
class RenderTexture;
class Shaders;

// The interface as one picture. Most of the time nothing in it changes while the camp below is busy: then
// this is laid over the scene in place of all its shapes, letters and icons. A graphics card needs no such
// help.
class KeptOverlay {
public:
    ~KeptOverlay();

    using Quads = std::vector<PaintVertex>;    // four corners each, in pixels of the window

    // Lays it over the camera target. False while it changes from frame to frame ("key" tells): then it is to
    // be drawn as usual.
    bool Show(uint64_t key, std::span<const Quads* const> painted, const std::function<void()>& draw);

private:
    void Take(std::span<const Quads* const> painted, const std::function<void()>& draw);

    Injected<Device> m_device;
    Injected<Shaders> m_shaders;
    std::unique_ptr<RenderTexture> m_picture;
    uint64_t m_key = 0;
    int m_sameFor = 0;    // frames
    uint32_t m_corners = 0, m_mesh = 0;
    int m_cornerCount = 0;
};
