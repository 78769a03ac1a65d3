#pragma once

#include "engine/gfx/Device.h"
#include "engine/gfx/gles/GlesTable.h"

class GlesState;

// Buffers, and the meshes that read their vertices from them.
class GlesMeshes {
public:
    explicit GlesMeshes(GlesState& state) : m_state(state) {}

    BufferId MakeBuffer(size_t bytes, const void* data, bool changesOften);
    void ReplaceBuffer(BufferId id, size_t bytes, const void* data);
    void BindBlock(int slot, BufferId id, size_t offset, size_t bytes);
    void FreeBuffer(BufferId id);

    MeshId Make(std::span<const Device::VertexStream> streams, BufferId indices, bool indicesAre32Bit);
    void MoveStream(MeshId id, int stream, size_t offset);
    void Free(MeshId id);
    void FreeAll();

    // Shapes are OpenGL's. False: there is no such mesh.
    bool Draw(MeshId id, uint32_t shape, int firstIndex, int indexCount, int instances);

private:
    struct Buffer {
        uint32_t name = 0;
        uint32_t usage = 0;
    };
    struct Mesh {
        uint32_t name = 0;
        uint32_t indexType = 0;    // 0: no indices
        std::vector<Device::VertexStream> streams;
        std::vector<size_t> offsets;    // of the streams
    };
    void PointAt(const Device::VertexStream& stream, size_t offset);

    GlesState& m_state;
    GlesTable<Buffer> m_buffers;
    GlesTable<Mesh> m_meshes;
};
