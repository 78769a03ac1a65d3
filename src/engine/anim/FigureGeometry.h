#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Bounds.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/Model.h"

#include <span>
#include <vector>

class Figure;

// The figures of a frame, bent by their bones once for shadow and picture alike, in one mesh.
class FigureGeometry {
public:
    void BeginFrame();
    void Add(Figure& figure, uint64_t frame);    // once a frame is enough

    // Index runs of these figures, neighbours joined: usually a single one.
    struct Run {
        int firstIndex, indexCount;
    };
    std::vector<Run> RunsOf(std::span<Figure* const> figures) const;
    MeshId Upload();    // ready to be drawn

    Bounds BoundsOf(const Figure& figure) const;    // as it is bent, without any margin

private:
    struct Entry {
        const Figure* figure;
        const Mesh* mesh;
        int firstIndex;
        Bounds bounds;
    };
    Bounds Bend(Figure& figure, Vertex* out) const;

    Injected<Device> m_device;
    std::vector<Entry> m_entries, m_indexed;    // the second: those for which the index buffer was made
    std::vector<Vertex> m_vertices;
    int m_indexCount = 0;
    bool m_isChanged = false;
    BufferId m_vertexBuffer = 0, m_indexBuffer = 0;
    MeshId m_mesh = 0;
};
