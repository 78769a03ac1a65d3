/*
 * Turns shader files into programs, one for each pass and set of keywords in use, and feeds them
 * their values. Load reads a file once, with its includes, and splits it into the two stages. Get
 * picks or builds the program for the keywords that are on at the moment, so they must be switched
 * before it is called. Use then binds that program and sends only the numbers that changed since
 * it last had them.
 */
#include "engine/gfx/Shaders.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Fingerprint.h"
#include "engine/base/Log.h"

#include <sstream>
#include <utility>

void Shaders::SwitchKeyword(std::string_view keyword, bool on) {
    const auto found = m_on.find(keyword);
    // Switching to the present state leaves m_switches alone, so the masks of the files stay
    // valid.
    if (on == (found != m_on.end())) return;
    ++m_switches;
    if (on)
        m_on.emplace(keyword);
    else
        m_on.erase(found);
}

std::string Shaders::ReadText(std::string_view name, int depth) {
    const std::string path = fmt::format("shaders/{}.glsl", name);
    const std::optional<std::string> file = m_assets->Read(path);
    // Depths 0 to 8 are read; a file that includes itself is cut off at depth 9.
    if (!file || depth > 8) {
        LogError(this, "{}: {}", path, file ? "includes itself" : "there is no such file");
        return "";
    }
    std::istringstream lines(*file);
    std::string text, line;
    for (int number = 1; std::getline(lines, line); ++number) {
        if (!line.starts_with("#include ")) {
            text += line + '\n';
            continue;
        }
        // The rest of the line must be the bare name, without quotes or ending, as the path is
        // made from it.
        text += ReadText(line.substr(9), depth + 1);
        text += fmt::format("#line {}\n", number + 1);
    }
    return text;
}

Shaders::File& Shaders::Load(std::string_view name) {
    const auto found = m_files.find(name);
    if (found != m_files.end()) return found->second;

    // Entered even if nothing could be read, so the next Load doesn't look for a missing file
    // again.
    File& file = m_files.emplace(name, File{}).first->second;
    std::istringstream lines(ReadText(name, 0));
    std::string line;
    // Lines before the first marker go to both stages; after it there is no way back to Both.
    enum { Both, Vertex, Fragment } stage = Both;
    // The stages keep their places in the file by empty lines, so that errors name the right one.
    while (std::getline(lines, line)) {
        if (line.starts_with("#vertex") || line.starts_with("#fragment")) {
            stage = line.starts_with("#vertex") ? Vertex : Fragment;
            line.clear();
        } else if (line.starts_with("#keywords")) {
            std::istringstream words(line.substr(9));
            // The position of a keyword in this list is its bit in the mask.
            for (std::string word; words >> word;) file.keywords.push_back(word);
            line.clear();
        }
        file.vertex += (stage == Fragment ? "" : line) + '\n';
        file.fragment += (stage == Vertex ? "" : line) + '\n';
    }
    return file;
}

Shaders::Program& Shaders::Get(std::string_view name, int pass) {
    File& file = Load(name);
    // The mask is worked out anew only if a keyword was switched since this file was last asked
    // for.
    if (std::exchange(file.maskedAt, m_switches) != m_switches) {
        file.mask = 0;
        for (size_t i = 0; i < file.keywords.size(); ++i)
            if (m_on.contains(file.keywords[i])) file.mask |= 1u << i;
    }
    // Pass 2 with the first and third keyword on gives mask 5 and key 0x20005. More than 16
    // keywords would run into the bits of the pass.
    const auto [place, isNew] = file.programs.try_emplace(static_cast<uint32_t>(pass) << 16 | file.mask);
    Program& program = place->second;
    if (!isNew) return program;

    std::string defines = fmt::format("#define PASS {}\n", pass);
    for (size_t i = 0; i < file.keywords.size(); ++i)
        if (file.mask >> i & 1) defines += fmt::format("#define {}\n", file.keywords[i]);
    defines += "#line 1\n";
    // An id of 0 is kept as well, so a program that couldn't be made isn't tried again at every
    // use.
    program.id = m_device->MakeProgram(name, defines + file.vertex, defines + file.fragment);
    program.stamps.resize(m_device->UniformsOf(program.id).size());
    return program;
}

bool Shaders::Use(std::string_view name, int pass, const ShaderValues& everybodys, const ShaderValues* own) {
    Program& program = Get(name, pass);
    if (program.id == 0) return false;
    m_device->UseProgram(program.id);

    using Kind = ShaderValues::Value::Kind;
    const std::span<const Uniform> uniforms = m_device->UniformsOf(program.id);
    int unit = 0;
    for (size_t i = 0; i < uniforms.size(); ++i) {
        const ShaderValues::Value* value = own ? own->Find(uniforms[i]) : nullptr;
        if (!value) value = everybodys.Find(uniforms[i]);
        if (!value) continue;
        if (value->kind == Kind::Texture) {    // units are shared by all programs
            m_device->SetTexture(uniforms[i], unit++, value->texture);
            continue;
        }
        // Uniforms stay with their program, so an equal stamp means that the value is already
        // there. Two materials with their own values, used in turn, have different stamps and are
        // sent each time.
        if (std::exchange(program.stamps[i], value->stamp) == value->stamp) continue;
        if (value->kind == Kind::Whole)
            m_device->SetUniform(uniforms[i], static_cast<int>(value->numbers[0]));
        else if (value->kind == Kind::Matrix)
            m_device->SetUniform(uniforms[i],
                                 std::span(reinterpret_cast<const Mat4*>(value->numbers.data()), 1));
        else
            m_device->SetUniform(uniforms[i],
                                 std::span(value->numbers.data(), value->components * value->count),
                                 value->components);
    }
    return true;
}

void Shaders::AddTo(Fingerprint& fingerprint, std::string_view name, int pass,
                    const ShaderValues& everybodys) {
    // This may build the program. Values of a material's own are not part of the fingerprint.
    const Program& program = Get(name, pass);
    fingerprint.Add(program.id);
    for (const Uniform uniform : m_device->UniformsOf(program.id))
        if (const ShaderValues::Value* value = everybodys.Find(uniform)) {
            // The content counts and not the stamp, so a number changed and set back gives the
            // same fingerprint.
            fingerprint.Add(value->numbers);
            fingerprint.Add(value->texture);
        }
}
