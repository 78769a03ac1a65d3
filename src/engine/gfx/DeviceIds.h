#pragma once

#include <cstdint>

// What a device has made, by number; 0 is none. Owners give back what they made.
using TextureId = uint32_t;
using TargetId = uint32_t;    // 0: the camera target, an engine-owned picture that is presented at the end
using ProgramId = uint32_t;
using BufferId = uint32_t;
using MeshId = uint32_t;    // vertex and index buffers with their layout
