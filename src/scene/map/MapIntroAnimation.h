#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <functional>
#include <vector>

class CameraRig;
class FogOfWar;
class Tweens;

// How one comes home: the camera glides in, and after a long absence the mist parts from the middle of its
// picture.
class MapIntroAnimation : public Component {
public:
    using Done = std::function<void()>;
    void PlayShortIntro(const Done& onComplete);    // done at once: the player may take over
    void PlayIntro(Done onComplete);                // done when the camera has had the time to arrive

private:
    CameraRig* cameraRig = nullptr;
    FogOfWar* fowCamera = nullptr;
    std::vector<Object*> fogOfWar;    // the shapes that grow

    Injected<Tweens> m_tweens;

    HAS_FIELDS(MapIntroAnimation);
};
