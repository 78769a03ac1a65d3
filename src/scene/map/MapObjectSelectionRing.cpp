#include "scene/map/MapObjectSelectionRing.h"

#include "engine/scene/Scene.h"

#include <cmath>

FIELDS(MapObjectSelectionRing, Component)

void MapObjectSelectionRing::Breathe() {
    const double time = GetScene().Time().Now();
    SetLocalScale(Vec3(m_initialScale * (1 + 0.25f * static_cast<float>(std::sin(2 * time)))));
}
