#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Device.h"

#include <functional>
#include <memory>

class RenderTexture;
class Shaders;
class ShaderValues;

// The view without all that moves in it. While nothing else changes, a frame begins with a copy of this
// picture and its depths, and only what moves is drawn. There is time for smooth edges, for it is drawn but
// once. A second picture shows the same without the sun: where a mover's shadow falls, that one is seen.
class StillPicture {
public:
    ~StillPicture();

    void BeginFrame();    // gives up pictures that nobody has looked at lately

    struct Subject {
        uint64_t key = 0;    // another one whenever the picture would be another one
        Rect area;           // of the camera target, in pixels
        std::function<void(bool inSun)> draw;
    };
    // Puts the picture into the camera target. False while the subject hasn't stood still for long enough:
    // then all of it is to be drawn as usual.
    bool Show(const Subject& subject);
    // Over the picture, when it is shown: the shadows of what moves, which the shadow map has by now. They
    // can fall only within these triangles, in clip space.
    void LayShadows(std::span<const Vec2> triangles, const Mat4& view, const Rect& area,
                    ShaderValues& values);

private:
    void Draw(const RenderTexture& target, const Subject& subject, bool inSun);

    Injected<Device> m_device;
    Injected<Shaders> m_shaders;
    std::unique_ptr<RenderTexture> m_picture, m_shade;    // the second one has the depths of both
    uint64_t m_key = 0;
    int m_stillFor = 0, m_unusedFor = 0;    // frames
    BufferId m_corners = 0;
    MeshId m_triangles = 0;
};
