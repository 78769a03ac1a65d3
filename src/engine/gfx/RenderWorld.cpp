/*
 * Lets renderers enter and leave the world as they are switched, and puts its cameras in drawing
 * order.
 */
#include "engine/gfx/RenderWorld.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/StaticGeometry.h"

#include <algorithm>

FIELDS(Renderer, Component, optional(castsShadows))

void Renderer::OnSwitchOn() { m_world->Enter(*this); }
void Renderer::OnSwitchOff() { m_world->Leave(*this); }

RenderWorld::RenderWorld() : m_statics(std::make_unique<StaticGeometry>()) {}
// Defined here because the header only declares StaticGeometry.
RenderWorld::~RenderWorld() = default;

std::vector<Camera*> RenderWorld::Cameras() const {
    std::vector<Camera*> cameras = m_cameras;
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->order < b->order; });
    return cameras;
}

Camera* RenderWorld::MainCamera() const {
    Camera* main = nullptr;
    // At equal order the later entrant wins, as it also comes last in Cameras().
    for (Camera* camera : m_cameras)
        if (!camera->targetTexture && (!main || camera->order >= main->order)) main = camera;
    return main;
}
