/*
 * Keeps buffers in one table and vertex array objects in another, and draws from them. A mesh
 * records which buffers its attributes and indices come from, so buffers are made first and their
 * ids given to Make; Draw then needs only the mesh. Vertex arrays are bound through GlesState,
 * which skips a bind it knows of already, so it has to be told of deletions as well.
 */
#include "engine/gfx/gles/GlesMeshes.h"

#include "engine/gfx/gles/GlesState.h"

#include <GLES3/gl3.h>

namespace {
// Indexed by a VertexAttribute's type, so the order here has to follow that enum.
constexpr GLenum kAttributeTypes[] = {GL_FLOAT, GL_BYTE, GL_SHORT, GL_UNSIGNED_BYTE, GL_UNSIGNED_SHORT};
}

BufferId GlesMeshes::MakeBuffer(size_t bytes, const void* data, bool changesOften) {
    Buffer buffer{.usage = GLenum(changesOften ? GL_DYNAMIC_DRAW : GL_STATIC_DRAW)};
    glGenBuffers(1, &buffer.name);
    // This binding point is no part of a vertex array. GL_ELEMENT_ARRAY_BUFFER is, and using it
    // here would change the indices of whichever mesh is bound.
    glBindBuffer(GL_COPY_WRITE_BUFFER, buffer.name);
    glBufferData(GL_COPY_WRITE_BUFFER, bytes, data, buffer.usage);
    // Null data only reserves room, so nothing was uploaded.
    if (data) m_state.frame.uploadedBytes += bytes;
    return m_buffers.Add(buffer);
}

void GlesMeshes::ReplaceBuffer(BufferId id, size_t bytes, const void* data) {
    glBindBuffer(GL_COPY_WRITE_BUFFER, m_buffers[id].name);
    // The name stays, so meshes that read this buffer need no new setup. The old contents go
    // entirely, even when fewer bytes come.
    glBufferData(GL_COPY_WRITE_BUFFER, bytes, data, m_buffers[id].usage);
    m_state.frame.uploadedBytes += bytes;
}

void GlesMeshes::BindBlock(int slot, BufferId id, size_t offset, size_t bytes) {
    glBindBufferRange(GL_UNIFORM_BUFFER, slot, m_buffers[id].name, offset, bytes);
}

void GlesMeshes::FreeBuffer(BufferId id) {
    if (const std::optional<Buffer> buffer = m_buffers.Take(id)) glDeleteBuffers(1, &buffer->name);
}

MeshId GlesMeshes::Make(std::span<const Device::VertexStream> streams, BufferId indices,
                        bool indicesAre32Bit) {
    Mesh mesh;
    glGenVertexArrays(1, &mesh.name);
    m_state.BindVertices(mesh.name);
    for (const Device::VertexStream& stream : streams) {
        PointAt(stream, 0);
        for (const VertexAttribute& attribute : stream.attributes) {
            glEnableVertexAttribArray(attribute.location);
            glVertexAttribDivisor(attribute.location, attribute.perInstance);
        }
    }
    mesh.streams.assign(streams.begin(), streams.end());
    mesh.offsets.resize(streams.size());
    if (indices != 0) {
        // The vertex array remembers this binding, so the mesh's own must be bound by now.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_buffers[indices].name);
        mesh.indexType = indicesAre32Bit ? GL_UNSIGNED_INT : GL_UNSIGNED_SHORT;
    }
    return m_meshes.Add(mesh);
}

void GlesMeshes::MoveStream(MeshId id, int stream, size_t offset) {
    Mesh& mesh = m_meshes[id];
    // The name is tested first because the empty mesh has no offsets to look into.
    if (mesh.name == 0 || std::exchange(mesh.offsets[stream], offset) == offset) return;
    m_state.BindVertices(mesh.name);
    PointAt(mesh.streams[stream], offset);
}

void GlesMeshes::PointAt(const Device::VertexStream& stream, size_t offset) {
    // glVertexAttribPointer takes the buffer from this binding and keeps it for each attribute.
    glBindBuffer(GL_ARRAY_BUFFER, m_buffers[stream.buffer].name);
    for (const VertexAttribute& attribute : stream.attributes)
        glVertexAttribPointer(attribute.location, attribute.components,
                              kAttributeTypes[static_cast<int>(attribute.type)], attribute.normalized,
                              stream.stride, reinterpret_cast<const void*>(offset + attribute.offset));
}

void GlesMeshes::Free(MeshId id) {
    if (const std::optional<Mesh> mesh = m_meshes.Take(id)) {
        glDeleteVertexArrays(1, &mesh->name);
        m_state.ForgetVertices(mesh->name);
    }
}

void GlesMeshes::FreeAll() {
    for (MeshId id = 1; id < m_meshes.Size(); ++id) Free(id);
    for (BufferId id = 1; id < m_buffers.Size(); ++id) FreeBuffer(id);
}

bool GlesMeshes::Draw(MeshId id, uint32_t shape, int firstIndex, int indexCount, int instances) {
    const Mesh& mesh = m_meshes[id];
    if (mesh.name == 0) return false;
    m_state.BindVertices(mesh.name);
    if (mesh.indexType == 0) {
        if (instances == 1)
            glDrawArrays(shape, firstIndex, indexCount);
        else
            glDrawArraysInstanced(shape, firstIndex, indexCount, instances);
    } else {
        const size_t size = mesh.indexType == GL_UNSIGNED_INT ? 4 : 2;
        // OpenGL wants the start in bytes: index 6 is at 12 with 16-bit indices, at 24 with 32-bit
        // ones.
        const void* first = reinterpret_cast<const void*>(firstIndex * size);
        if (instances == 1)
            glDrawElements(shape, indexCount, mesh.indexType, first);
        else
            glDrawElementsInstanced(shape, indexCount, mesh.indexType, first, instances);
    }
    return true;
}
