/*
 * Draws how clear the air is into a square one-channel picture and publishes it, with the area it
 * covers, as shared shader values. OnCreate ties the camera to the picture, OnSwitchOn publishes
 * it and turns the keyword on, and LateUpdate draws only if the stale mark is set, so several
 * calls of Redraw in one frame cost a single drawing.
 */
#include "scene/map/FogOfWar.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"

FIELDS(FogOfWar, Component, required(m_camera), optional(size))

namespace {
constexpr const char* kKeyword = "_FOG_OF_WAR";
}

FogOfWar::FogOfWar() = default;
FogOfWar::~FogOfWar() = default;

void FogOfWar::OnCreate() {
    m_picture = std::make_unique<RenderTexture>(
        *m_device, TextureInfo{.width = size, .height = size, .format = TextureInfo::Format::R8}, false);
    m_camera->targetTexture = m_picture.get();
    m_camera->SetEnabled(false);    // the pipeline has no business with it
}

// Scenes of other screens, which come and go while this one is off, have no mist.
void FogOfWar::OnSwitchOn() {
    const Vec3 middle = m_camera->GetObject().Position();
    const float depth = m_camera->flatHeight, width = depth * m_camera->View().aspect;
    ShaderValues& values = m_context->Values();
    // The corner and the inverse size, so that (x - corner) / width runs from 0 to 1: 200 wide
    // around x = 10 the corner is -90, and x = 60 lies at 0.75.
    values.Set("_FogOfWarArea", Vec4(middle.x - width / 2, middle.z - depth / 2, 1 / width, 1 / depth));
    values.SetTexture("_FogOfWar", m_picture->Texture());
    m_shaders->SwitchKeyword(kKeyword, true);
    m_isStale = true;
}

void FogOfWar::OnSwitchOff() { m_shaders->SwitchKeyword(kKeyword, false); }

void FogOfWar::LateUpdate() {
    // The mark falls before the drawing: if culling yields nothing, the old picture stays until
    // the next Redraw.
    if (std::exchange(m_isStale, false)) Draw();
}

void FogOfWar::Draw() {
    const std::optional<Seen> seen = m_context->Cull(*m_camera);
    if (!seen) return;
    CommandList start("Fog of war");
    start.SetTarget(*m_picture);
    m_context->Execute(start);
    m_context->ApplyCamera(seen->view);
    m_context->Clear(Color{0, 0, 0, 0}, false);
    m_context->DrawTransparent(*seen);
    CommandList end("Fog of war");
    // Without this, whatever is drawn next would land in the fog picture.
    end.SetTarget(Surface::CameraTarget());
    m_context->Execute(end);
}
