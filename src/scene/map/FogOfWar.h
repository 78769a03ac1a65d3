#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <memory>

class Camera;
class Device;
class RenderContext;
class RenderTexture;
class Shaders;

// The mist over land that nobody has opened yet. A camera of its own looks down on the shapes that lift it,
// which hover high above the area where no other camera looks, and everything that is drawn below reads in
// its picture how clear the air is there. It looks only after something has changed.
class FogOfWar : public Component {
public:
    FogOfWar();
    ~FogOfWar() override;

    void Redraw() { m_isStale = true; }    // before the next picture of the scene

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void LateUpdate() override;
    void OnSwitchOff() override;

private:
    void Draw();

    Camera* m_camera = nullptr;    // flat, straight down; where it doesn't look lies mist
    int size = 512;                // of the picture

    Injected<Device> m_device;
    Injected<RenderContext> m_context;
    Injected<Shaders> m_shaders;
    std::unique_ptr<RenderTexture> m_picture;
    bool m_isStale = true;

    HAS_FIELDS(FogOfWar);
};
