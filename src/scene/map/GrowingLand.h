#pragma once

#include "engine/base/Math.h"

#include <vector>

class Object;

// Shapes that lift the mist, and their true places and sizes, so that it can part from a point of the ground.
class GrowingLand {
public:
    explicit GrowingLand(std::vector<Object*> shapes);
    void Show(const Vec3& middle, float share) const;    // from nearly nothing to 1, all of it
    void ShowAll() const { Show(Vec3(0), 1); }

private:
    struct Shape {
        Object* object;
        Vec3 place, size;
    };
    std::vector<Shape> m_shapes;
};
