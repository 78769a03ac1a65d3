#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/CameraView.h"
#include "engine/scene/Component.h"

class Device;
class RenderTexture;
class RenderWorld;

// The last touch to a picture of the scene, in linear light: (light x exposure - black) / (1 - black) x gain
// + offset, to the power of gamma.
struct Grade {
    Vec4 blackPoint{0}, exposure{1}, gamma{1}, gain{1}, offset{0};

    HAS_FIELDS(Grade);
};

// Looks along the z axis of its object. Cameras are drawn in ascending order, each over what is there.
class Camera : public Component {
public:
    NESTED_ENUM(Clear, Sky = 1, Color, Depth, Nothing)

    float fieldOfView = 60;    // from top to bottom, in degrees
    float near = 0.3f, far = 1000;
    float aspect = 0;           // 0: that of what it draws into
    bool keepsWidth = false;    // see CameraView
    float flatHeight = 0;       // above 0: no perspective, so many units from top to bottom
    Clear clear = Clear::Sky;
    Color background{0, 0, 0, 1};    // as displayed
    int order = 0;
    Grade grade;
    std::vector<std::string> layers;                 // of the objects that it sees; none named: all
    Rect viewport{0, 0, 1, 1};                       // shares of the screen
    bool isCropped = false;                          // see CropTo
    std::optional<Mat4> ownProjection;               // until it is taken back
    const RenderTexture* targetTexture = nullptr;    // in place of the screen; outlives the camera

    // Draws only into a part of the screen, and leaves everything where it stands in the full view.
    void CropTo(const Rect& part);

    CameraView View() const;    // as it stands now
    bool Sees(const Object& object) const;
    Ray RayThrough(Vec2 pixel) const { return View().RayThrough(pixel); }
    Vec3 ToScreen(const Vec3& point) const { return View().ToScreen(point); }
    int PixelWidth() const { return static_cast<int>(View().Pixels().width); }
    int PixelHeight() const { return static_cast<int>(View().Pixels().height); }

protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    Injected<Device> m_device;
    Injected<RenderWorld> m_world;

    HAS_FIELDS(Camera);
};
