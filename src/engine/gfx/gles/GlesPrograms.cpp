/*
 * Compiles and links pairs of shaders, then gives values to whichever program Use chose last.
 * Linking lists the uniforms once, filed by slot, so a setter looks its location up in an array
 * instead of asking the driver. Use has to come before the setters: with no program in use they
 * find no location and do nothing. A failed compile or link is logged and gives the id 0.
 */
#include "engine/gfx/gles/GlesPrograms.h"

#include "engine/base/Log.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace {
// GLSL wants the version first, so sources come without one. The last line makes compiler messages
// count from the source's own start.
constexpr const char* kShaderHead =
    "#version 300 es\n"
    "precision highp float;\nprecision highp int;\n"
    "precision highp sampler2DShadow;\nprecision mediump sampler2DArray;\n#line 1\n";

GLuint Compile(std::string_view name, const char* stage, GLenum kind, std::string_view source) {
    const GLuint shader = glCreateShader(kind);
    const char* parts[] = {kShaderHead, source.data()};
    // -1 reads the head up to its terminator; the source gives its length, since a string_view
    // need not be terminated.
    const GLint lengths[] = {-1, static_cast<GLint>(source.size())};
    glShaderSource(shader, 2, parts, lengths);
    glCompileShader(shader);
    GLint isGood = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
    if (isGood) return shader;
    char text[2048] = "";
    glGetShaderInfoLog(shader, sizeof text, nullptr, text);
    LogError<Device>(nullptr, "Shader {}, {} stage: {}", name, stage, text);
    glDeleteShader(shader);
    return 0;
}
}    // namespace

ProgramId GlesPrograms::Make(std::string_view name, std::string_view vertex, std::string_view fragment) {
    // Both stages are compiled even if the first fails, so the errors of both are logged at once.
    const GLuint stages[] = {Compile(name, "vertex", GL_VERTEX_SHADER, vertex),
                             Compile(name, "fragment", GL_FRAGMENT_SHADER, fragment)};
    Program program;
    if (stages[0] && stages[1]) {
        program.name = glCreateProgram();
        for (const GLuint stage : stages) glAttachShader(program.name, stage);
        glLinkProgram(program.name);
    }
    // Attached shaders live on until their program goes, and deleting the 0 of a failed stage does
    // nothing.
    for (const GLuint stage : stages) glDeleteShader(stage);
    if (program.name == 0) return 0;

    GLint isLinked = 0;
    glGetProgramiv(program.name, GL_LINK_STATUS, &isLinked);
    if (!isLinked) {
        char text[2048] = "";
        glGetProgramInfoLog(program.name, sizeof text, nullptr, text);
        LogError<Device>(nullptr, "Shader {}: {}", name, text);
        glDeleteProgram(program.name);
        return 0;
    }
    program.FindUniforms();
    // One whose shader asks for the size of points draws a point for each index, all others triangles.
    program.shape = program.LocationOf(kPointSize) >= 0 ? GL_POINTS : GL_TRIANGLES;
    return m_programs.Add(std::move(program));
}

void GlesPrograms::Program::FindUniforms() {
    GLint count = 0;
    glGetProgramiv(name, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char text[256];
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(name, i, sizeof text, nullptr, &size, &type, text);
        const GLint place = glGetUniformLocation(name, text);
        if (place < 0) continue;    // inside a block
        const std::string_view whole = text;
        // OpenGL lists an array by its first element: "weights[0]" is filed as "weights". Other
        // names stay whole.
        const Uniform uniform(whole.substr(0, whole.find("[0]")));
        const size_t slots = std::max<size_t>(locations.size(), uniform.Slot() + 1);
        // Slot 5 in empty lists makes six entries; the five before it hold -1, which LocationOf
        // passes on as absent.
        locations.resize(slots, -1);
        units.resize(slots, -1);
        locations[uniform.Slot()] = place;
        uniforms.push_back(uniform);
    }
}

void GlesPrograms::FreeAll() {
    for (ProgramId id = 1; id < m_programs.Size(); ++id)
        if (const std::optional<Program> program = m_programs.Take(id)) glDeleteProgram(program->name);
    // Ids are used again, so a remembered one could make Use skip a new program.
    m_used = 0;
}

void GlesPrograms::Use(ProgramId id) {
    if (m_used != id) glUseProgram(m_programs[id].name);
    m_used = id;
}

void GlesPrograms::Set(Uniform name, std::span<const float> values, int components) {
    const GLint place = m_programs[m_used].LocationOf(name);
    if (place < 0) return;
    // Twelve floats of three components are an array of four vectors.
    const GLsizei count = static_cast<GLsizei>(values.size() / components);
    switch (components) {
        case 1:
            return glUniform1fv(place, count, values.data());
        case 2:
            return glUniform2fv(place, count, values.data());
        case 3:
            return glUniform3fv(place, count, values.data());
        default:
            return glUniform4fv(place, count, values.data());
    }
}

void GlesPrograms::Set(Uniform name, std::span<const Mat4> matrices) {
    const GLint place = m_programs[m_used].LocationOf(name);
    if (place >= 0)
        glUniformMatrix4fv(place, static_cast<GLsizei>(matrices.size()), false, &matrices[0][0][0]);
}

void GlesPrograms::Set(Uniform name, int value) {
    const GLint place = m_programs[m_used].LocationOf(name);
    if (place >= 0) glUniform1i(place, value);
}

bool GlesPrograms::SetTextureUnit(Uniform name, int unit) {
    Program& program = m_programs[m_used];
    const GLint place = program.LocationOf(name);
    if (place < 0) return false;
    // A program keeps its sampler units while others are in use, so the last value is stored with
    // it. The -1 from FindUniforms differs from every real unit, which lets the first call
    // through.
    if (std::exchange(program.units[name.Slot()], unit) != unit) glUniform1i(place, unit);
    return true;
}

bool GlesPrograms::SetBlockSlot(Uniform name, int slot) {
    Program& program = m_programs[m_used];
    const auto [block, isNew] = program.blocks.try_emplace(name.Slot(), GL_INVALID_INDEX);
    // Asked once for each program and name: a missing block is remembered too, as
    // GL_INVALID_INDEX.
    if (isNew) block->second = glGetUniformBlockIndex(program.name, std::string(name.Name()).c_str());
    if (block->second == GL_INVALID_INDEX) return false;
    // The slot is where GlesMeshes::BindBlock binds a range of a buffer.
    glUniformBlockBinding(program.name, block->second, slot);
    return true;
}
