/*
 * Reads the list of materials at the first question and answers from memory afterwards. Get and
 * Has both start with Load, which puts a built-in "lit" in place before it looks at the file, so
 * Get has something to copy for a name that isn't listed. Each material lives behind its own
 * pointer, so references handed out stay valid while the map grows.
 */
#include "engine/gfx/Material.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"
#include "engine/gfx/Colors.h"

namespace {
constexpr const char* kFile = "materials.json";

// Reads one key of a material; false if the value doesn't fit.
template <class T>
bool ReadKey(const Json& json, const char* key, T& value) {
    // A missing key counts as a fit and leaves the default in value.
    return !json.Has(key) || FieldValue<T>::Read(value, json[key]);
}

bool Read(const Json& json, Material& material) {
    Color color;
    // The chain ends at the first key that doesn't fit, so those after it keep their defaults.
    // Load reports the material but keeps it.
    bool isGood = ReadKey(json, "shader", material.shader) && ReadKey(json, "color", color) &&
                  ReadKey(json, "transparent", material.isTransparent) &&
                  ReadKey(json, "blend", material.state.blend) && ReadKey(json, "cull", material.state.cull);
    material.color = ToLinear(color);
    material.state.writesDepth = !material.isTransparent;
    for (const auto& [name, value] : json["values"].GetMembers()) {
        Vec4 numbers(0);
        if (value.IsNumber())
            material.values.Set(name, value.ToFloat());
        else if (FieldValue<Vec4>::Read(numbers, value))
            material.values.Set(name, numbers);
        else
            isGood = false;
        material.hasValues = true;
    }
    return isGood;
}
}    // namespace

void Materials::Load() {
    // Set before the file is read, so a broken file is reported once and not read again.
    if (std::exchange(m_isLoaded, true)) return;
    auto& lit = m_materials["lit"];
    lit = std::make_unique<Material>();
    lit->name = "lit";

    // Without a file the list is empty and "lit" alone remains.
    const JsonResult file = ReadJson(m_assets->Read(kFile).value_or("{}"));
    if (!file) LogError(this, "{}: {}", kFile, file.error);
    for (const auto& [name, json] : file.document.GetMembers()) {
        auto material = std::make_unique<Material>();
        material->name = name;
        if (!Read(json, *material))
            LogError(this, "{}:{}: {} has a value that doesn't fit", kFile, json.Line(), name);
        // Replaces what stands there, so the file may define its own "lit".
        m_materials[name] = std::move(material);
    }
}

bool Materials::Has(std::string_view name) {
    Load();
    return m_materials.contains(name);
}

const Material& Materials::Get(std::string_view name) {
    Load();
    const auto found = m_materials.find(name);
    if (found != m_materials.end()) return *found->second;
    LogError(this, "{}: There is no material {}", kFile, name);
    // The copy is stored under the unknown name: the next Get finds it without another error line,
    // and from then on Has says true.
    auto likeLit = std::make_unique<Material>(*m_materials["lit"]);
    likeLit->name = name;
    return *m_materials.emplace(name, std::move(likeLit)).first->second;
}
