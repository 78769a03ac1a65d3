#include "scene/map/MapIntroAnimation.h"

#include "scene/camera/CameraRig.h"
#include "scene/map/FogOfWar.h"

FIELDS(MapIntroAnimation, Component, required(cameraRig), required(fowCamera), optional(fogOfWar))

void MapIntroAnimation::PlayShortIntro(const Done& onComplete) {
    if (onComplete) onComplete();
    cameraRig->MoveFromOffset({0, 0, -25}, 15, Ease::OutCubic, true);
}

void MapIntroAnimation::PlayIntro(Done onComplete) {
    cameraRig->MoveFromOffset({0, 37, -110}, 40, Ease::OutCubic, false, std::move(onComplete));
    std::vector<Vec3> sizes;
    for (const Object* shape : fogOfWar) sizes.push_back(shape->LocalScale());
    const auto grow = [this, sizes](float share) {
        for (size_t i = 0; i < sizes.size(); ++i) fogOfWar[i]->SetLocalScale(sizes[i] * share);
        fowCamera->Redraw();
    };
    m_tweens->To(this, 0, 1, 2, grow).SetEase(Ease::OutQuad);
}
