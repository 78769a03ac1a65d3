#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"

#include <cmath>

// Lets the marker of a selected map object breathe between three quarters and five quarters of its size.
class MapObjectSelectionRing : public Component {
protected:
    void OnCreate() override { m_initialScale = LocalScale().x; }
    void OnSwitchOn() override { Breathe(); }
    void Update() override { Breathe(); }

private:
    void Breathe();
    float m_initialScale = 1;

    HAS_FIELDS(MapObjectSelectionRing);
};

FIELDS(MapObjectSelectionRing, Component)

void MapObjectSelectionRing::Breathe() {
    const double time = GetScene().Time().Now();
    SetLocalScale(Vec3(m_initialScale * (1 + 0.25f * static_cast<float>(std::sin(2 * time)))));
}
