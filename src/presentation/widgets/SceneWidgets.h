#pragma once

#include "engine/scene/Component.h"

class Random;
class RenderWorld;

// Shows another one of its variants each time it is switched on.
class SceneRandomizer : public Component {
protected:
    void OnSwitchOn() override;

private:
    std::vector<Object*> m_enabledObject;
    Injected<Random> m_random;

    HAS_FIELDS(SceneRandomizer);
};

// Faces the way the main camera does.
class Billboard : public Component {
protected:
    void LateUpdate() override;

private:
    Injected<RenderWorld> m_world;

    HAS_FIELDS(Billboard);
};

// Keeps an element of the interface over a point of the scene.
class PinUI : public Component {
public:
    void SetAnchor(Object* object) { anchor = object; }

protected:
    void LateUpdate() override;

private:
    ObjRef<Object> anchor;
    Vec3 offset{0};
    Injected<RenderWorld> m_world;

    HAS_FIELDS(PinUI);
};
