#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Device.h"
#include "engine/ui/KeptOverlay.h"
#include "engine/ui/Painter.h"

class Fonts;
class Grains;
class Pictures;
class Shaders;

// Brings to the device what a painter has collected, in a handful of draws: first what covers, front to back,
// then all the rest. What hasn't changed since the last time isn't sent again.
class InterfaceDrawing {
public:
    ~InterfaceDrawing();

    // "units" is a pixel in units of the canvas. What lies over everything goes into the camera target.
    void Draw(const Painter& painter, const Mat4& place, float units, bool overEverything);

private:
    struct Batch {
        BufferId buffer = 0;
        MeshId mesh = 0;
        std::vector<PaintVertex> sent;
    };
    void Prepare();
    void SendLooks();
    Batch MakeBatch(BufferId corners);
    uint64_t Send(const Painter& painter);    // another number whenever something else is to be seen
    void Send(Batch& batch, const std::vector<PaintVertex>& vertices);
    void DrawAll(const Painter& painter, const Mat4& place, float units, bool overEverything);
    void UseProgram(const char* name, std::initializer_list<const char*> keywords, const Mat4& place,
                    float units);
    void DrawCovering(const Batch& batch);

    static constexpr int kMostQuads = 1 << 15;

    Injected<Device> m_device;
    Injected<Shaders> m_shaders;
    Injected<Styles> m_styles;
    Injected<Fonts> m_fonts;
    Injected<Pictures> m_pictures;
    Injected<Grains> m_grains;

    BufferId m_forward = 0, m_backward = 0;    // corners of quads, in both orders
    Batch m_covering, m_grained;
    std::vector<Batch> m_batches;
    uint64_t m_timesSent = 0;
    KeptOverlay m_keptOverlay;
    BufferId m_looks = 0;
    uint32_t m_looksRevision = 0;
};
