#pragma once

#include "scene/pipeline/PostFX.h"

#include <memory>

class CameraRenderer;
class RenderContext;
class VantorCamera;
struct CameraSettings;
struct Grade;
struct Seen;

// Draws one camera, where and as its settings say.
class VantorCameraRenderer {
public:
    explicit VantorCameraRenderer(const std::string& postFXShader);
    virtual ~VantorCameraRenderer();

    void Render(RenderContext& context, const VantorCamera& camera, Seen& seen);

    // The values of the grade, as the shaders of the scene read them: the camera's own with that of the
    // settings on top.
    static Grade BaseGrade(const Grade& own, const CameraSettings& settings);

protected:
    virtual void DrawObjects(RenderContext& context, const VantorCamera& camera, const Seen& seen);

    // Whatever is left out because its shader is missing or faulty, in a colour that nobody overlooks.
    static void DrawUnsupportedShaders(RenderContext& context, const VantorCamera& camera, const Seen& seen);

private:
    void ClearTargetAndDraw(RenderContext& context, const VantorCamera& camera, const Seen& seen);

    std::string m_postFXShader;
    PostFX m_postFX;
    std::unique_ptr<CameraRenderer> m_effects;    // once a camera has any
};
