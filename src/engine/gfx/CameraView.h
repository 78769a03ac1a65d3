#pragma once

#include "engine/base/Math.h"

#include <optional>

struct Ray {
    Vec3 from{0}, along{0, 0, 1};
    Vec3 At(float distance) const { return from + along * distance; }
};

// What a camera sees with, as plain values: a copy can be turned, widened and asked without anybody noticing.
// Pixels count from the lower left corner of the whole screen.
struct CameraView {
    static constexpr float kUsualAspect = 9.0f / 16;

    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};    // looks along its z
    float fieldOfView = 60;       // from top to bottom, in degrees
    float near = 0.3f, far = 1000;
    float aspect = 1;
    bool keepsWidth = false;    // in a picture taller than 9:16: the field of view is that of its 9:16 part
    float flatHeight = 0;       // above 0: no perspective, so many units from top to bottom
    Rect viewport{0, 0, 1, 1};
    bool isCropped = false;               // the viewport shows just what the full view has there
    Vec2 screen{1};                       // pixels
    std::optional<Mat4> ownProjection;    // in place of what follows from the values above

    // Draws only into a part of the screen, and leaves everything where it stands in the full view. Parts
    // beyond the edges are cut off.
    void CropTo(Rect part);

    Mat4 ToView() const;
    Mat4 Projection() const;
    Mat4 ViewProjection() const { return Projection() * ToView(); }
    Rect Pixels() const;
    bool IsTall() const { return keepsWidth && aspect < kUsualAspect; }

    Vec3 Forward() const { return rotation * Vec3(0, 0, 1); }
    Ray RayThrough(Vec2 pixel) const;                      // also for pixels outside the viewport
    float PixelsOf(float length, const Vec3& at) const;    // as large as it looks there, facing the camera
    Vec3 ToScreen(const Vec3& point) const;    // z: distance in front of the camera, negative behind it
};
