#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Services.h"
#include "engine/gfx/ShaderValues.h"

#include <map>
#include <memory>
#include <string>

class AssetFolder;

// How a surface is drawn: its shader, how it covers what is there, its own values.
struct Material {
    std::string name;
    std::string shader = "lit";
    DrawState state;
    bool isTransparent = false;    // drawn after everything else, the farthest first
    Vec4 color{1};                 // linear, times the albedo of the corners
    ShaderValues values;
    bool hasValues = false;

    // Two that differ in their colour alone can be drawn together.
    bool DrawsLike(const Material& other) const {
        return this == &other || (!hasValues && !other.hasValues && shader == other.shader &&
                                  state == other.state && isTransparent == other.isTransparent);
    }
};

// The name of a material, as files and components hold it. Empty: what the model says.
struct MaterialName {
    std::string name;
    bool operator==(const MaterialName&) const = default;
};

template <>
struct FieldValue<MaterialName> {
    static bool Read(MaterialName& value, const Json& json) {
        value.name = json.ToText();
        return json.IsText();
    }
};

// All materials, as assets/materials.json lists them.
class Materials {
public:
    // An unknown one is an error line, once, and looks like "lit".
    const Material& Get(std::string_view name);
    bool Has(std::string_view name);

private:
    void Load();

    Injected<AssetFolder> m_assets;
    std::map<std::string, std::unique_ptr<Material>, std::less<>> m_materials;
    bool m_isLoaded = false;
};
