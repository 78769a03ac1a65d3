#pragma once

#include "engine/base/Services.h"

#include <cstdint>
#include <memory>
#include <vector>

class Camera;
class Light;
class Renderer;
class StaticGeometry;

// All that can be seen, lights it and looks at it at the moment: who is switched on enters here.
class RenderWorld {
public:
    RenderWorld();
    ~RenderWorld();

    void Enter(Renderer& renderer) { m_renderers.push_back(&renderer); }
    void Enter(Light& light) { m_lights.push_back(&light); }
    void Enter(Camera& camera) { m_cameras.push_back(&camera); }
    void Leave(Renderer& renderer) { std::erase(m_renderers, &renderer); }
    void Leave(Light& light) { std::erase(m_lights, &light); }
    void Leave(Camera& camera) { std::erase(m_cameras, &camera); }

    const std::vector<Renderer*>& Renderers() const { return m_renderers; }
    const std::vector<Light*>& Lights() const { return m_lights; }
    StaticGeometry& Statics() { return *m_statics; }

    std::vector<Camera*> Cameras() const;    // in the order in which they are drawn
    Camera* MainCamera() const;              // the last of those that draw to the screen; may be none

    uint64_t Frame() const { return m_frame; }
    void BeginFrame() { ++m_frame; }

private:
    std::vector<Renderer*> m_renderers;
    std::vector<Light*> m_lights;
    std::vector<Camera*> m_cameras;
    std::unique_ptr<StaticGeometry> m_statics;
    uint64_t m_frame = 10;    // nothing has moved just now
};
