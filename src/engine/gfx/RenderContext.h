#pragma once

#include "engine/gfx/CameraView.h"
#include "engine/gfx/CommandList.h"
#include "engine/gfx/Environment.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/Shaders.h"

#include <chrono>
#include <functional>
#include <limits>
#include <memory>

class Camera;
class CasterGeometry;
class FigureGeometry;
class Light;
class MeshStore;
class RenderWorld;

// What a camera has in view, and the lights that reach it.
struct Seen {
    CameraView view;
    std::vector<std::string> layers;    // as the camera names them
    DrawList draws;
    std::vector<Light*> lights;    // in the order of their entry
    bool isOnScreen = true;        // else it is a picture for others, and has no canvases in it
    bool hasSky = true;            // behind everything; else it may be drawn over what is there
    float shadowDistance = std::numeric_limits<float>::max();    // figures farther away throw none
};

// Where a render pipeline does its work: it asks what is in view, sets the values that shaders read, and has
// things drawn.
class RenderContext {
public:
    RenderContext();
    ~RenderContext();

    Device& GetDevice() const { return *m_device; }
    ShaderValues& Values() { return m_values; }    // for all programs
    Environment environment;

    void BeginFrame();    // before the pipeline's first step; clears the camera target

    // What a named part of the last frame cost, in the order in which the parts ended.
    struct Sample {
        std::string name;
        int drawCalls = 0;
        double milliseconds = 0;    // of this thread
    };
    const std::vector<Sample>& Samples() const { return m_samples; }

    void Execute(const CommandList& commands);

    // None for a camera that can't show anything.
    std::optional<Seen> Cull(const Camera& camera);

    void ApplyCamera(const CameraView& view);    // its viewport in the current target, and its values
    void Clear(const std::optional<Color>& color, bool depth);    // within the viewport
    void DrawSky();
    void DrawOpaque(const Seen& seen);
    void DrawTransparent(const Seen& seen);    // the farthest first

    // The depth of all casters of shadows as this light sees them, square, of so many texels. Those that
    // stand still are drawn once and kept, those that move join them before anything opaque is drawn.
    TextureId DrawShadows(const Seen& seen, const Mat4& view, const Mat4& projection, int size,
                          float slopeBias);

    // For renderers that draw themselves: the program with its values, the state, and off they go.
    bool Use(const Material& material, int pass = 0);

    // The interface toolkit's own work: what belongs to a frozen picture of its overlay, and its canvases
    // that stand in the scene. Both draw into the current target.
    std::function<void()> drawFrozenInterface;
    std::function<void(const Mat4& viewProjection)> drawCanvases;

private:
    struct Temporary {
        std::unique_ptr<RenderTexture> texture;
        std::optional<Uniform> name;    // none: free
        uint64_t usedIn = 0;            // frame
    };
    // What throws shadows in this frame.
    struct Casters {
        DrawList all;
        std::vector<const MeshDraw*> still, moving;
        std::vector<Bounds> movers;    // meshes first, figures once they are bent
        uint64_t key = 0;              // of the light and of all that stands still
        Vec3 light{0};
        Mat4 lightView{1};
        DrawState state;
    };
    Casters FindCasters(const Seen& seen, const Mat4& lightView) const;
    void CastMeshes(const std::vector<const MeshDraw*>& casters);
    void DrawMovingShadows();                   // into the shadow map, once a frame
    void LayMovingShadows(const Seen& seen);    // from there over the still picture

    bool ShowStillPicture(const Seen& seen, const std::vector<const MeshDraw*>& still);
    void DrawStatics(const Seen& seen);

    void Run(const CommandList::GetStep& step);
    void Run(const CommandList::ReleaseStep& step);
    void Run(const CommandList::TargetStep& step);
    void Run(const CommandList::ClearStep& step);
    void Run(const CommandList::FullScreenStep& step);
    void Run(const CommandList::CopyStep& step);
    void Run(const CommandList::SetStep& step);
    void Run(const CommandList::TextureStep& step);
    void Run(const CommandList::KeywordStep& step);
    void Run(const CommandList::SampleStep& step);

    const RenderTexture* Find(const Surface& surface) const;
    void SetTarget(TargetId target, const Rect& viewport);

    // Draws meshes in groups of the same triangles. A caster needs its depth alone.
    enum class Pass { World, Instances, CastWorld, CastInstances, Small };    // as the shaders number them
    static bool IsCast(Pass pass) { return pass == Pass::CastWorld || pass == Pass::CastInstances; }
    void DrawMeshes(std::vector<const MeshDraw*>& draws, Pass pass);
    void DrawFigures(std::span<Figure* const> figures, Pass pass);
    static bool IsOfPoints(const Material& material);
    bool UseFor(const Material& material, Pass pass);
    void SwitchGamma();

    Injected<Device> m_device;
    Injected<Shaders> m_shaders;
    Injected<Materials> m_materials;
    Injected<MeshStore> m_meshes;
    Injected<RenderWorld> m_world;
    std::unique_ptr<FigureGeometry> m_figures;
    std::unique_ptr<CasterGeometry> m_solidCasters;

    ShaderValues m_values;
    struct OpenSample {
        std::string name;
        int drawCalls;
        std::chrono::steady_clock::time_point start;
    };
    std::vector<OpenSample> m_openSamples;
    std::vector<Sample> m_samples;
    std::vector<Temporary> m_temporaries;
    const RenderTexture* m_drawnTexture = nullptr;    // the current target, unless it is the camera target
    TargetId m_target = 0;
    Rect m_viewport;
    DrawState m_state;    // slope bias and scissor of the moment
    std::unique_ptr<class ShadowMap> m_shadowMap;
    Casters m_casters;
    bool m_isSkyDrawn = false;      // with the still picture
    bool m_areMoversCast = true;    // their shadows are in the map
    std::unique_ptr<class StillPicture> m_stillPicture;
    uint64_t m_picturesDrawn = 0;    // for shaders to read
    bool m_castsBothSides = true;    // many parts have no back; figures have
};
