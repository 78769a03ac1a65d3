#pragma once

#include "engine/gfx/ShaderValues.h"

#include <optional>
#include <string>
#include <variant>
#include <vector>

class RenderTexture;
struct Material;

// What is drawn into or copied from: the camera target, a temporary texture by its name, or somebody's
// texture.
class Surface {
public:
    static Surface CameraTarget() { return {}; }
    Surface(Uniform temporary) : m_temporary(temporary) {}
    Surface(const char* temporary) : m_temporary(Uniform(temporary)) {}
    Surface(const RenderTexture& texture) : m_texture(&texture) {}

    std::optional<Uniform> Temporary() const { return m_temporary; }
    const RenderTexture* Texture() const { return m_texture; }

private:
    Surface() = default;
    std::optional<Uniform> m_temporary;
    const RenderTexture* m_texture = nullptr;
};

// Drawing steps written down, to be carried out by RenderContext::Execute, as often as one likes. Temporary
// textures go by names; after its release a name may be taken anew at another size.
class CommandList {
public:
    explicit CommandList(std::string name) : m_name(std::move(name)) {}
    const std::string& Name() const { return m_name; }
    void Clear() { m_commands.clear(); }

    void GetTemporary(Uniform name, const TextureInfo& info, bool hasDepth = false);
    void Release(Uniform name);

    void SetTarget(const Surface& target);    // the whole of it becomes the viewport
    void ClearTarget(const std::optional<Color>& color, bool depth);
    void DrawFullScreen(const Material& material, int pass = 0);
    void Copy(const Surface& from, const Surface& to);    // stretched to the target's size

    template <class T>
    void Set(Uniform name, const T& value) {    // for all programs
        ShaderValues values;
        values.Set(name, value);
        m_commands.emplace_back(SetStep{name, *values.Find(name)});
    }
    void SetTexture(Uniform name, const Surface& texture);
    void SwitchKeyword(std::string keyword, bool on);

    // What is drawn between the two counts for that name in RenderContext::Samples. They may be nested.
    void BeginSample(std::string name);
    void EndSample();

private:
    friend class RenderContext;

    struct GetStep {
        Uniform name;
        TextureInfo info;
        bool hasDepth;
    };
    struct ReleaseStep {
        Uniform name;
    };
    struct TargetStep {
        Surface target;
    };
    struct ClearStep {
        std::optional<Color> color;
        bool depth;
    };
    struct FullScreenStep {
        const Material* material;
        int pass;
    };
    struct CopyStep {
        Surface from, to;
    };
    struct SetStep {
        Uniform name;
        ShaderValues::Value value;
    };
    struct TextureStep {
        Uniform name;
        Surface texture;
    };
    struct KeywordStep {
        std::string keyword;
        bool on;
    };
    struct SampleStep {
        std::string name;    // empty: the end of the last one
    };
    using Step = std::variant<SampleStep, GetStep, ReleaseStep, TargetStep, ClearStep, FullScreenStep,
                              CopyStep, SetStep, TextureStep, KeywordStep>;

    std::string m_name;
    std::vector<Step> m_commands;
};
