/*
 * Remembers the shapes as they stand when it is made, and scales them about a point from that
 * record, so repeated calls don't add up.
 */
#include "scene/map/GrowingLand.h"

#include "engine/scene/Object.h"

GrowingLand::GrowingLand(std::vector<Object*> shapes) {
    for (Object* shape : shapes) m_shapes.push_back({shape, shape->Position(), shape->LocalScale()});
}

void GrowingLand::Show(const Vec3& middle, float share) const {
    for (const Shape& shape : m_shapes) {
        // Heights stay: with the middle at x = 10 and a share of 0.5, a shape from x = 30 stands
        // at 20.
        shape.object->SetPosition(middle + (shape.place - middle) * Vec3(share, 1, share));
        shape.object->SetLocalScale(shape.size * share);
    }
}
