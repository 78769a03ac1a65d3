/*
 * Plays the two ways home. The short one only moves the camera, while the long one also grows the
 * fog shapes from the point the camera looks at and has the fog redrawn at each step.
 */
#include "scene/map/MapIntroAnimation.h"

#include "scene/camera/CameraRig.h"
#include "scene/map/FogOfWar.h"
#include "scene/map/GrowingLand.h"

FIELDS(MapIntroAnimation, Component, required(cameraRig), required(fowCamera), optional(fogOfWar))

void MapIntroAnimation::PlayShortIntro(const Done& onComplete) {
    if (onComplete) onComplete();
    cameraRig->MoveFromOffset({0, 0, -25}, 15, Ease::OutCubic, true);
}

void MapIntroAnimation::PlayIntro(Done onComplete) {
    constexpr float kOpenAtOnce = 0.3f, kSeconds = 2, kWay = 60, kSpeed = 21;
    const Object& eye = cameraRig->GetObject();
    const Vec3 forward = eye.Forward();
    // Follows the line of sight down to y = 0: from a height of 130 with forward.y = -0.5 that is
    // 260 along it. The camera must not look level.
    const Vec3 middle = eye.Position() - forward * (eye.Position().y / forward.y);    // of the picture
    cameraRig->MoveFromOffset(forward * -kWay, kSpeed, Ease::OutCubic, false);
    // Not by the camera: what is built meanwhile calls it away.
    m_tweens->MakeSequence(this).Wait(kWay / kSpeed).OnComplete(std::move(onComplete));
    // The land is measured here, before the first step shrinks it, and lives on inside the
    // function that the tween keeps.
    const auto grow = [this, land = GrowingLand(fogOfWar), middle](float share) {
        land.Show(middle, share);
        fowCamera->Redraw();
    };
    grow(kOpenAtOnce);
    m_tweens->To(this, kOpenAtOnce, 1, kSeconds, grow).SetEase(Ease::OutQuad);
}
