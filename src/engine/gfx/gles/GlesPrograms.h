#pragma once

#include "engine/gfx/Device.h"
#include "engine/gfx/gles/GlesTable.h"

#include <unordered_map>

// Compiled shaders, and the values of the one in use.
class GlesPrograms {
public:
    ProgramId Make(std::string_view name, std::string_view vertex, std::string_view fragment);
    void FreeAll();
    std::span<const Uniform> UniformsOf(ProgramId id) const { return m_programs[id].uniforms; }

    void Use(ProgramId id);
    bool IsInUse() const { return m_used != 0; }
    uint32_t Shape() const { return m_programs[m_used].shape; }

    void Set(Uniform name, std::span<const float> values, int components);
    void Set(Uniform name, std::span<const Mat4> matrices);
    void Set(Uniform name, int value);
    bool SetTextureUnit(Uniform name, int unit);    // false: the program has no such value
    bool SetBlockSlot(Uniform name, int slot);      // likewise

private:
    struct Program {
        uint32_t name = 0;
        uint32_t shape = 0;    // OpenGL's, of what a draw draws
        std::vector<Uniform> uniforms;
        std::vector<int> locations;    // by slot, -1: has none
        std::unordered_map<int, uint32_t> blocks;
        std::vector<int> units;    // by slot: the texture unit a sampler reads, -1: not yet said

        int LocationOf(Uniform name) const {
            const size_t slot = name.Slot();
            return slot < locations.size() ? locations[slot] : -1;
        }
        void FindUniforms();
    };

    GlesTable<Program> m_programs;
    ProgramId m_used = 0;
};
