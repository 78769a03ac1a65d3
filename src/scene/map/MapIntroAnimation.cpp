#include "scene/map/MapIntroAnimation.h"

#include "scene/camera/CameraRig.h"
#include "scene/map/FogOfWar.h"

FIELDS(MapIntroAnimation, Component, required(cameraRig), required(fowCamera), optional(fogOfWar))

void MapIntroAnimation::PlayShortIntro(const Done& onComplete) {
    if (onComplete) onComplete();
    cameraRig->MoveFromOffset({0, 0, -25}, 15, Ease::OutCubic, true);
}

void MapIntroAnimation::PlayIntro(Done onComplete) {
    constexpr float kOpenAtOnce = 0.3f, kSeconds = 2;
    const Object& eye = cameraRig->GetObject();
    const Vec3 forward = eye.Forward();
    const Vec3 middle = eye.Position() - forward * (eye.Position().y / forward.y);    // of the picture
    cameraRig->MoveFromOffset(forward * -60.0f, 21, Ease::OutCubic, false, std::move(onComplete));
    struct Shape {
        Vec3 place, size;
    };
    std::vector<Shape> shapes;
    for (const Object* shape : fogOfWar) shapes.push_back({shape->Position(), shape->LocalScale()});
    const auto grow = [this, shapes, middle](float share) {
        for (size_t i = 0; i < shapes.size(); ++i) {
            const Vec3 away = (shapes[i].place - middle) * Vec3(share, 1, share);
            fogOfWar[i]->SetPosition(middle + away);
            fogOfWar[i]->SetLocalScale(shapes[i].size * share);
        }
        fowCamera->Redraw();
    };
    grow(kOpenAtOnce);
    m_tweens->To(this, kOpenAtOnce, 1, kSeconds, grow).SetEase(Ease::OutQuad);
}
